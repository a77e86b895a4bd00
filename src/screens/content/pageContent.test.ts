import { expect, test } from 'vitest'
import { pageIn } from './pageContent'

const answer = (data: unknown) => ({ statusCode: 200, responseCode: 0, data })
const page = (content: unknown) => ({ locale: { en: { content } } })

test.each([
  ['a page', page('<p>Terms</p>'), '<p>Terms</p>'],
  ['the first page that is there', [null, '', page('One'), page('Two')], 'One'],
  ['a picture', page('<p><img src="a.png"></p>'), '<p><img src="a.png"></p>'],
  ['what an editor leaves of an empty page', page('<p>&nbsp;<br></p>'), ''],
  ['a page in no language', { locale: null }, ''],
  ['no page', undefined, ''],
])('%s', (_what, data, content) => {
  expect(pageIn(answer(data)).content).toBe(content)
})
