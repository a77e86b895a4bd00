/**
 * Puts a title, a body and a script into one HTML document with shared styles. All of them are
 * inserted unescaped, so callers must pass valid HTML. The script comes last, when the elements it
 * looks for exist.
 */
type Part = {
  /**
   * "mm" becomes "my", the standard code for Burmese.
   */
  language: string
  /**
   * Also the page's heading, so the body needs none.
   */
  title: string
  /** In HTML. */
  body: string
  /**
   * Must not contain a closing script tag, which would end it early.
   */
  script?: string
}

/**
 * Codes as callers pass them; others are written from left to right.
 */
const rightToLeft = ['ar']

/** A web page outside the app, which the app may show. It has light and dark colours. */
export const webPage = ({ language, title, body, script = '' }: Part) => `<!doctype html>
<html lang="${language === 'mm' ? 'my' : language}" dir="${rightToLeft.includes(language) ? 'rtl' : 'ltr'}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
:root { color-scheme: light dark; --ink: #1e2027; --page: #fff; --line: #d9dbe1; --link: #a0005f; --received: #eff0f3; --sent: #fbe3f1 }
@media (prefers-color-scheme: dark) {
  :root { --ink: #fff; --page: #373737; --line: #5c5f63; --link: #ffa3d8; --received: #474747; --sent: #6b3a57 }
}
body { margin: 0; padding: 20px; font: 17px/1.6 system-ui, sans-serif; color: var(--ink); background: var(--page); overflow-wrap: anywhere }
h1 { margin: 0 0 12px; font-size: 22px; line-height: 1.5 }
a { color: var(--link) }
nav a, button { display: block; box-sizing: border-box; width: 100%; min-height: 48px; margin: 10px 0; padding: 10px 16px; border: 1px solid var(--line); border-radius: 12px; background: var(--page); color: inherit; font: inherit; text-align: start; text-decoration: none }
</style>
<h1>${title}</h1>
${body}
<script>${script}</script>
</html>`
