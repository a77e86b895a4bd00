import { expect, test } from 'vitest'
import { deepFreeze } from './freeze'

test('freezes what is nested, survives cycles and leaves bytes alone', () => {
  const answer: Record<string, unknown> = { data: { list: [{ a: 1 }] }, bytes: new Uint8Array(2) }
  answer.self = answer
  expect(deepFreeze(answer)).toBe(answer)
  expect(() => Object.assign((answer.data as { list: object[] }).list[0]!, { a: 2 })).toThrow(TypeError)
  expect(Object.isFrozen(answer.bytes)).toBe(false)
})
