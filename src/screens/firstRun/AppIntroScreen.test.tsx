/*
 * Renders the introduction with twenty slides and checks which ones have their content loaded,
 * before and after a tap on the arrow.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { strings } from '@/localisation/strings'
import { AppIntroScreen } from './AppIntroScreen'

vi.mock('@/components/web/LoadingHtml', () => ({
  // The title shows the content of a slide, so the test can read which slides are loaded.
  LoadingHtml: ({ data }: { data: string }) => <iframe title={data} />,
}))
vi.mock('@/navigation/back', () => ({ useBackPress: () => {} }))
vi.mock('@/navigation/loading/useLoaded', () => {
  const slides = Array.from({ length: 20 }, (_, index) => ({
    locale: { en: { content: `Slide ${index}` }, mm: { content: '' } },
  }))
  // The first two entries have no text and must be dropped. Otherwise the first page wouldn't show
  // `Slide 0`.
  const data = [null, { locale: {} }, ...slides]
  const loaded = { status: 'ready', answer: { responseCode: 0, data } }
  return { useLoaded: () => loaded }
})

test('of twenty slides only the visible one and its neighbours are loaded', () => {
  strings.use('mm', {}) // the slides have no Burmese text yet
  render(<AppIntroScreen />)
  const loaded = () => screen.getAllByTitle(/^Slide/).map(({ title }) => title)
  expect(loaded()).toEqual(['Slide 0', 'Slide 1'])
  fireEvent.click(screen.getByTestId('itbRight'))
  expect(loaded()).toEqual(['Slide 0', 'Slide 1', 'Slide 2'])
})
