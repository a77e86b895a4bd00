import { render } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { compose } from '@/assets/drawing'
import { svgs } from '@/assets/svgs'
import type { SvgKey } from '@/assets/svgs'
import { lightColours, palettes } from '@/core/theme/colours'
import { ConfiguredIcon } from './ConfiguredIcon'
import { NamedIcon } from './NamedIcon'
import { SvgIcon } from './SvgIcon'
import type { IconState } from './SvgIcon'

vi.mock(import('@/assets/drawing'), { spy: true })
const composed = vi.mocked(compose)
afterEach(() => void composed.mockClear())

test('an icon is composed when it is first drawn, and not again when it is redrawn', () => {
  expect(composed).not.toHaveBeenCalled()
  const icons = () => (Object.keys(svgs) as SvgKey[]).slice(0, 40).map((key) => <SvgIcon key={key} name={key} />)
  const { rerender } = render(<div>{icons()}</div>)
  expect(composed).toHaveBeenCalledTimes(40)
  rerender(<div>{icons()}</div>)
  expect(composed).toHaveBeenCalledTimes(40)
})

const drawn = (name: string, state: IconState = {}) =>
  decodeURIComponent(render(<SvgIcon name={name} {...state} />).container.querySelector('img')?.src ?? '')

test.each<[IconState, string]>([
  [{ isWhiteColor: true, enable: false, selected: false }, lightColours.white],
  [{ enable: false, selected: false }, palettes.lightTheme.textSecondary],
  [{ selected: false }, '#1e2027'],
])('with %j an icon in the colours of the theme has one colour, and others keep theirs', (state, colour) => {
  const colours = drawn('moon-Bill-payment', state).match(/#[\da-f]+/gi)
  expect([...new Set(colours)]).toEqual([colour])
  expect(drawn('ic_insurance_ca', state)).toBe(drawn('ic_insurance_ca'))
})

test.each([
  ['bar', () => <ConfiguredIcon icon={{ svg: 'ic_cashout_ca' }} width={20} height={20} isWhiteColor />],
  ['button', () => <NamedIcon name="ic_cashout_ca" color="white" />],
])('on a coloured %s, an icon with colours of its own is drawn in white', (_, draw) => {
  const text = decodeURIComponent(render(draw()).container.querySelector('img')!.src)
  expect(text).toContain(lightColours.white)
  expect([drawn('ic_cashout_ca'), text].map((one) => one.includes('#ec008c'))).toEqual([true, false])
})

test('capitals and blanks in a name are ignored, and an unknown name shows a question mark', () => {
  expect(drawn(' IC_ScanPay ')).toBe(drawn('ic_scanpay'))
  expect(drawn('ic_no_such_icon')).toContain('>?</text>')
})
