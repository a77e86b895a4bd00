import { fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { generateCaptcha, ReCaptchaWidget } from './ReCaptchaWidget'

function Field() {
  const [captcha, setCaptcha] = useState(() => generateCaptcha(8))
  return <ReCaptchaWidget captcha={captcha} onReload={() => setCaptcha(generateCaptcha(8))} />
}

test('a captcha has the requested length, and the user can get another one', () => {
  render(<Field />)
  const first = screen.getByText(/^[\dA-Za-z]{8}$/).textContent
  fireEvent.click(screen.getByRole('button', { name: 'Refresh' }))
  expect(screen.getByText(/^[\dA-Za-z]{8}$/).textContent).not.toBe(first)
})

test('a screen reader reads which letters of a captcha are capitals', () => {
  render(<ReCaptchaWidget captcha="Ee0O" onReload={() => {}} />)
  expect(screen.getByRole('img').getAttribute('aria-label')).toBe('capital E, e, 0, capital O')
})

test('all characters are equally likely', () => {
  const text = generateCaptcha(62 * 400)
  expect(new Set(text).size).toBe(62)
  // 256 bytes can't be divided evenly among 62 characters, so the first eight would appear 3,875 times.
  expect(Math.abs((text.match(/[0-7]/g)?.length ?? 0) - 8 * 400)).toBeLessThan(320)
})
