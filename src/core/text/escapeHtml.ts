/** Escapes a text for a page or an attribute. Also removes characters that XML forbids. */
export const escapeHtml = (text: string) =>
  text
    .replace(/[\p{Cc}\p{Cs}\uFFFE\uFFFF]/gu, (character) => ('\t\n\r'.includes(character) ? character : ''))
    .replace(/[&"<>]/g, (character) => `&#${character.charCodeAt(0)};`)
