import { fireEvent, render, screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { WebView } from './webView'

test('a site has failed to load if the network was lost meanwhile', () => {
  const network = vi.spyOn(navigator, 'onLine', 'get')
  onTestFinished(() => network.mockRestore())
  const [onLoadEnd, onFail] = [vi.fn<() => void>(), vi.fn<() => void>()]
  render(<WebView label="Terms" page={{ address: 'https://bank.example/terms' }} {...{ onLoadEnd, onFail }} />)
  network.mockReturnValue(false)
  fireEvent.load(screen.getByTitle('Terms'))
  expect([onLoadEnd, onFail].map(({ mock }) => mock.calls.length)).toEqual([0, 1])
})
