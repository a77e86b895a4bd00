import { expect, test } from 'vitest'
import { readHtml } from './html'

/** Writes blocks as "• One / 2. Two", with a link as "[words](address)" and bold words between stars. */
const write = (html: string) =>
  readHtml(html)
    .map(({ runs, depth, marker }) => {
      const words = runs.map(({ text, tags, link }) => {
        const marked = tags.includes('b') || tags.includes('strong') ? `*${text}*` : text
        return link ? `[${marked}](${link})` : marked
      })
      return `${'  '.repeat(depth)}${marker ? `${marker} ` : ''}${words.join('')}`
    })
    .join(' / ')

test.each([
  ['plain text', 'plain text'],
  ['', ''],
  ['<p>One\n   two</p>\n  <p> three </p>', 'One two / three'],
  ['Pay <b>now</b> or <strong>never</strong>.', 'Pay *now* or *never*.'],
  ['<p>one<br>two<br/> three</p>', 'one\ntwo\nthree'],
  ['<ul><li>a</li><li><p>b</p><p>c</p></li></ul><ol><li>x<li>y</ol>', '  • a /   • b /   c /   1. x /   2. y'],
  ['<ol><li>x<ul><li>a</li></ul></li><li>y</li></ol>', '  1. x /     • a /   2. y'],
  [
    'see <a href="Terms?a=1&amp;b=2">the <b>terms</b></a> &lt;b&gt; &amp; more',
    'see [the ](Terms?a=1&b=2)[*terms*](Terms?a=1&b=2) <b> & more',
  ],
  ['<style>p{color:red}</style><script>alert(1)</script><p>seen', 'seen'],
  ['<p>never <i>closed', 'never closed'],
  ['</div>stray', 'stray'],
  [
    '1 < 2 && 3 <4> 5 &nbsp;&copy;&#8364;&#x2013;&hellip; &unknown; &#99999999;',
    '1 < 2 && 3 <4> 5 \u00A0©€–… &unknown; \uFFFD',
  ],
  ["<!-- <p>no</p> --><a title='a > b' HREF=Terms>yes</a><img alt='x'><hr>", '[yes](Terms)'],
  ['<p>a<i>b</p><p>c', 'ab / c'],
])('%j', (html, expected) => {
  expect(write(html)).toBe(expected)
})
