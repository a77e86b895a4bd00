/** A text as it stands, in a page or in an attribute. Also XML takes it: no sign is left that it forbids. */
export const escapeHtml = (text: string) =>
  text
    .replace(/[\p{Cc}\p{Cs}\uFFFE\uFFFF]/gu, (sign) => ('\t\n\r'.includes(sign) ? sign : ''))
    .replace(/[&"<>]/g, (sign) => `&#${sign.charCodeAt(0)};`)
