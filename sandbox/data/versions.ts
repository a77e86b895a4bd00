/** Each start has versions of its own, so that whoever edits a text here sees it at the next start. */
const version = String(Date.now())

/**
 * What apps may keep a copy of, by the keys that they know it by. Each app hears the versions when it connects:
 * a changed one makes it drop its copy.
 */
export const versions: Record<string, string> = {
  // Texts, languages, pages, site settings, themes.
  '7c4830d2-2d79-4229-b88b-24f3e5d38342': version,
  '182FB44C-5934-4725-A5CB-C60AF0257020': version,
  'e12d70eb-5754-4726-b294-003f185a4d99': version,
  '438eb1be-9f7b-40a3-8d0a-4cc6f8182951': version,
  'cd630921-558e-4cd1-8c49-6165f3885b10': version,
}
