import { expect, test } from 'vitest'
import { pageIn } from './pageContent'

const answer = (data: unknown) => ({ statusCode: 200, responseCode: 0, data })
const page = (content: unknown) => ({ locale: { en: { content } } })

test.each([
  ['the text of a page', page('<p>Terms</p>'), '<p>Terms</p>'],
  ['the first page of a list', [null, '', page('One'), page('Two')], 'One'],
  ['a page with only a picture', page('<p><img src="a.png"></p>'), '<p><img src="a.png"></p>'],
  ["nothing for an empty page with the editor's tags", page('<p>&nbsp;<br></p>'), ''],
  ['nothing for a page without languages', { locale: null }, ''],
  ['nothing without a page', undefined, ''],
])('the app shows %s', (_what, data, content) => {
  expect(pageIn(answer(data)).content).toBe(content)
})
