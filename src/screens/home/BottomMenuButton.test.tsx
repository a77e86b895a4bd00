import { render } from '@testing-library/react'
import { expect, test } from 'vitest'
import { BottomMenuButton } from './BottomMenuButton'

function groundOf(icon: string) {
  const item = { title: 'Scan', icon, isLargeIcon: true }
  const { container } = render(<BottomMenuButton item={item} onPress={() => {}} />)
  return getComputedStyle(container.querySelector('img')!.parentElement!).backgroundColor
}

test('behind a raised icon, the button is white by day, but not behind a white one', () => {
  expect(groundOf('ic_qr_ca')).toBe('rgb(255, 255, 255)')
  expect(groundOf('ic_qr-code-scan_ca')).not.toBe('rgb(255, 255, 255)')
})
