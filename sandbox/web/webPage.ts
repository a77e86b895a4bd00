type Part = {
  language: string
  title: string
  /** In HTML. */
  body: string
  script?: string
}

const rightToLeft = ['ar']

/** A page of a site that isn't the bank's app, but may show in it. */
export const webPage = ({ language, title, body, script = '' }: Part) => `<!doctype html>
<html lang="${language === 'mm' ? 'my' : language}" dir="${rightToLeft.includes(language) ? 'rtl' : 'ltr'}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
body { margin: 0; padding: 20px; font: 17px/1.6 system-ui, sans-serif; color: #1e2027; background: #fff; overflow-wrap: anywhere }
h1 { margin: 0 0 12px; font-size: 22px; line-height: 1.5 }
a { color: #a0005f }
nav a, button { display: block; box-sizing: border-box; width: 100%; min-height: 48px; margin: 10px 0; padding: 10px 16px; border: 1px solid #d9dbe1; border-radius: 12px; background: #fff; color: inherit; font: inherit; text-align: start; text-decoration: none }
</style>
<h1>${title}</h1>
${body}
<script>${script}</script>
</html>`
