import { expect, test } from 'vitest'
import { htmlPage } from './htmlPage'

const look = {
  background: '#ffffff',
  color: '#707070',
  accent: '#db0082',
  font: 'Figtree-Regular',
  fontCss: '',
  small: 16,
  smallest: 13,
  lineHeight: 1.4,
}
const options = {
  kind: 'content',
  data: '',
  look,
  language: 'en',
  isRightToLeft: false,
  files: { landingStyle: '', landingScript: '', supportIcons: '' },
} as const

const read = (page: string) => new DOMParser().parseFromString(page, 'text/html')

test.each([
  ['<td style="color: black">1</td>', '<td style="color:#707070" style="color: black">1</td>'],
  ['<thead><th>a</th></thead>', '<thead><th style="color:#707070">a</th></thead>'],
  ['<pre>a</pre><link><p>b</p>', '<pre>a</pre><link><p class="font-cls" style="font-size:16px">b</p>'],
  ['<li\nvalue="2">', '<li class="font-cls" style="font-size:13px"\nvalue="2">'],
])("on a content page, %j gets the app's style", (data, written) => {
  expect(htmlPage({ ...options, data })).toContain(written)
})

test.each(['<!-- the old ones', '<script>count()', '<textarea>'])(
  'a page with a text that ends with %j still reports its height, since it would be invisible otherwise',
  (unclosed) => {
    const page = read(htmlPage({ ...options, data: `<p>New terms</p>${unclosed}` }))
    expect(page.querySelector('script')?.textContent).toContain('postMessage')
    expect(page.body.textContent?.trim()).toBe(`New terms${unclosed.split('>')[1] ?? ''}`)
  },
)

test('a support page changes the style of links, but not of other tags that begin with "a"', () => {
  const data = `<a href="tel:1">1</a><abbr>b</abbr><p style="font-family:'Montserrat-Light'">c</p>`
  expect(htmlPage({ ...options, kind: 'support', data })).toContain(
    '<a class="font-cls" href="tel:1">1</a><abbr>b</abbr><p class="font-cls" style="">c</p>',
  )
})

test('a page has its language and direction, and loads the files that the build names', () => {
  const files = { ...options.files, landingStyle: 'https://files.example/a.css sha384-abc' }
  const page = read(htmlPage({ ...options, kind: 'landing', language: 'ar', isRightToLeft: true, files }))
  expect(page.documentElement).toMatchObject({ lang: 'ar', dir: 'rtl' })
  const links = [...page.querySelectorAll('link')]
  expect(links.map((link) => [link.href, link.getAttribute('integrity')])).toEqual([
    ['https://files.example/a.css', 'sha384-abc'],
  ])
})

test('a theme, a font or a language from the bank can not add a script', () => {
  const attack = `red}</style><script>attack()</script>"><img src=x onerror=attack()>`
  const page = read(
    htmlPage({
      ...options,
      kind: 'support',
      data: '<p>Text</p>',
      language: attack,
      look: { ...look, color: attack, background: attack, font: attack },
      files: { ...options.files, supportIcons: `https://a.example/"><script>attack()</script>` },
    }),
  )
  const scripts = [...page.querySelectorAll('script')].map((script) => script.textContent)
  expect(scripts).toEqual([expect.stringContaining('ReactNativeWebView')])
  expect(page.querySelectorAll('img')).toHaveLength(0)
})
