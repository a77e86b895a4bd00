// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest'
import { SANDBOX } from '../../settings/build'
import { resolveIcon, resolveMenuIcon, resolveTileIcon } from './resolveIcon'

const newYear = { address: 'https://bank.example/pictures/New_Year.png' }
const house = { svg: 'ic_home' }

test.each([
  ['MOON-BILL-PAYMENT', { svg: 'moon-bill-payment' }],
  ['ic_Grab', { image: 'ic_Grab' }],
  ['ic_home', house],
  ['IC_HOME', { image: 'IC_HOME' }, house],
  [newYear.address, newYear],
  [{ locale: { en: newYear.address, mm: 'ic_home' } }, newYear],
  ['data:image/png;base64,AAAA', { address: 'data:image/png;base64,AAAA' }],
  ['ic_no_such_icon', undefined],
  ['constructor', undefined],
  ['  ', undefined],
  [undefined, undefined],
  [7, undefined],
])('toolbars and tiles find the icon for %j', (name, icon, onTile = icon) => {
  expect([resolveIcon(name), resolveTileIcon(name)]).toEqual([icon, onTile])
})

test('menus show "?" for an unknown icon, and nothing if the bank has configured none', () => {
  const icons = ['ic_home', ' IC_Home ', 'ic_Grab ', 'ic_no_such_icon', ' ', undefined].map(resolveMenuIcon)
  expect(icons).toEqual([house, house, { image: 'ic_Grab' }, { svg: undefined }, undefined, undefined])
})

afterEach(() => vi.unstubAllEnvs())

test.each([
  ['consumer', '#ec008c', 'CA', 'CA'],
  ['partner', '#65b448', 'PA', 'PA'],
  ['csr', '#65b448', 'PA', 'CA'],
])('the build %s draws icons and alerts in its own colours', async (flavour, colour, alerts, launcher) => {
  vi.resetModules()
  vi.stubEnv('APP_MANIFEST', JSON.stringify({ extra: { ...SANDBOX, flavour } }))
  const { svgText } = await import('./svgText')
  const { dialogs, images } = await import('./images')
  expect(svgText('ic_gallery')).toContain(colour)
  expect(dialogs.ic_dialog_success).toContain(`/${alerts}/`)
  expect(images.IC_Launcher).toContain(`_${launcher}.png`)
})
