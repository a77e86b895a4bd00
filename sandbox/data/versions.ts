/** Each start has a new version, so that apps load texts that were changed here. */
const version = String(Date.now())

/**
 * The versions of data that apps may keep a copy of, by the apps' keys. Each app gets them when it connects, and
 * deletes a copy whose version has changed.
 */
export const versions: Record<string, string> = {
  // Texts, languages, pages, site settings, themes.
  '7c4830d2-2d79-4229-b88b-24f3e5d38342': version,
  '182FB44C-5934-4725-A5CB-C60AF0257020': version,
  'e12d70eb-5754-4726-b294-003f185a4d99': version,
  '438eb1be-9f7b-40a3-8d0a-4cc6f8182951': version,
  'cd630921-558e-4cd1-8c49-6165f3885b10': version,
}
