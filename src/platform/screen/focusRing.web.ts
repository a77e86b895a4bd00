const { style } = document.documentElement

// The gap is filled, so that the ring also stands out on grounds of its own colour. Fields show the focus themselves.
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

/** Colours of the ring round what a keyboard would press. */
export function setFocusRing(ring: string, gap: string) {
  style.setProperty('--ring', ring)
  style.setProperty('--ring-gap', gap)
}
