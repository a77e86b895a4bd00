import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import type { TouchableButtonProps } from '@/components/buttons/TouchableButton'
import { FAQsScreen } from './FAQsScreen'

/** Called with the label of each button that is drawn. */
const drawn = vi.hoisted(() => vi.fn<(label: string) => void>())
vi.mock('@/components/buttons/TouchableButton', async (load) => {
  const { TouchableButton } = await load<typeof import('@/components/buttons/TouchableButton')>()
  const ObservedButton = (props: TouchableButtonProps) => {
    drawn(props.label)
    return <TouchableButton {...props} />
  }
  return { TouchableButton: ObservedButton }
})
vi.mock('@/components/web/LoadingHtml', () => ({ LoadingHtml: () => <iframe title="answer" /> }))
vi.mock('@/navigation/loading/useLoaded', () => {
  const en = (entry: object) => ({ category_id: 1, locale: { en: entry } })
  const questions = Array.from({ length: 300 }, (_, index) =>
    en({ question: `${index % 2 ? 'Where' : 'How'} ${index}`, answer: 'So' }),
  )
  const answers: Record<string, unknown> = {
    GET_FAQ_CATEGORIES: [en({ category_name: 'All' })],
    GET_FAQ_QUESTIONS: questions,
  }
  const loaded = new Map(
    Object.entries(answers).map(([type, data]) => [type, { status: 'ready', answer: { responseCode: 0, data } }]),
  )
  return { useLoaded: (type: string) => loaded.get(type) }
})

test("of 300 questions only an open one loads its answer, and a search doesn't redraw questions that stay", () => {
  render(<FAQsScreen />)
  expect(screen.queryAllByTitle('answer')).toHaveLength(0)
  fireEvent.click(screen.getByRole('button', { name: 'How 2' }))
  expect(screen.queryAllByTitle('answer')).toHaveLength(1)

  fireEvent.click(screen.getByTestId('itbSearchMenu'))
  const before = screen.getAllByTestId('tvQuestionFAQ').map(({ textContent }) => textContent)
  drawn.mockClear()
  fireEvent.change(screen.getByTestId('tiSearch'), { target: { value: 'how' } })
  const after = screen.getAllByTestId('tvQuestionFAQ').map(({ textContent }) => textContent)
  expect(after.length).toBeGreaterThan(0)
  expect(after.every((question) => question?.startsWith('How'))).toBe(true)
  expect(drawn.mock.calls.flat().filter((label) => before.includes(label))).toEqual([])
  expect(screen.queryAllByTitle('answer')).toHaveLength(1)
})
