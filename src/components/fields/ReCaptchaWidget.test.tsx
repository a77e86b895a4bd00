import { fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { generateCaptcha, ReCaptchaWidget } from './ReCaptchaWidget'

function Field() {
  const [captcha, setCaptcha] = useState(() => generateCaptcha(8))
  return <ReCaptchaWidget captcha={captcha} onReload={() => setCaptcha(generateCaptcha(8))} />
}

test('a captcha has as many letters and digits as asked for, and can be changed for another', () => {
  render(<Field />)
  const first = screen.getByText(/^[\dA-Za-z]{8}$/).textContent
  fireEvent.click(screen.getByRole('button', { name: 'Refresh' }))
  expect(screen.getByText(/^[\dA-Za-z]{8}$/).textContent).not.toBe(first)
})

test('no character is likelier than another', () => {
  const text = generateCaptcha(62 * 400)
  expect(new Set(text).size).toBe(62)
  // 256 bytes don't share out evenly among 62 characters; the first eight would come 3,875 times.
  expect(Math.abs((text.match(/[0-7]/g)?.length ?? 0) - 8 * 400)).toBeLessThan(320)
})
