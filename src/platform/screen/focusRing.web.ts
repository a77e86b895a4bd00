const { style } = document.documentElement

// The filled gap keeps the ring visible on a background of the same colour. Fields show the focus by themselves.
document.head.append(
  Object.assign(document.createElement('style'), {
    textContent: `input, textarea { outline: none !important }
    :focus-visible:not(input, textarea, [tabindex='-1']) {
      outline: 3px solid var(--ring) !important;
      outline-offset: 2px !important;
      box-shadow: 0 0 0 2px var(--ring-gap) !important;
    }`,
  }),
)

/** Sets the colours of the ring round the focused element. */
export function setFocusRing(ring: string, gap: string) {
  style.setProperty('--ring', ring)
  style.setProperty('--ring-gap', gap)
}
