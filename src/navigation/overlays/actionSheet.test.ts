import { Platform } from 'react-native'
import { afterEach, expect, test } from 'vitest'
import { chooseFromMenu } from './actionSheet'
import { closeOverlay, findOverlay } from './overlayStack'

const { OS } = Platform
afterEach(() => void Object.assign(Platform, { OS }))

const actions = ['Picture', 'PDF'].map((text) => ({ icon: '', text }))

/** Opens the menu, presses an entry, and gives the texts of all entries and the choice. */
async function press(index: number) {
  const choice = chooseFromMenu({ actions })
  const { id, shows } = findOverlay('actions')!
  closeOverlay(id, index)
  return [shows.actions.map(({ text }) => text), await choice]
}

test('on iPhones, "Cancel" is the last entry of a menu, and chooses nothing', async () => {
  expect(await press(1)).toEqual([['Picture', 'PDF'], 1])
  Object.assign(Platform, { OS: 'ios' })
  expect(await press(1)).toEqual([['Picture', 'PDF', 'Cancel'], 1])
  expect(await press(2)).toEqual([['Picture', 'PDF', 'Cancel'], undefined])
})
