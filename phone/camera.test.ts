import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test.each(['android', 'ios'] as const)(
  'on %s the user takes a new photo, then chooses one, and the end of the session deletes the files',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    const { files } = phone.bank
    const before = files.size
    await phone.press('Menu')
    await phone.press('Tools')
    await phone.press('Kit')
    await phone.press('Select Profile Picture')
    await phone.press('Take Photo')
    await phone.see('Align your face within the frame')
    await phone.press('Take Selfie')
    await phone.seeLabel('Select Profile Picture')
    expect(files.size).toBe(before + 1)

    await phone.press('Select Profile Picture')
    await phone.press('Choose from Library')
    await phone.seeLabel('Select Profile Picture')
    expect([...files.values()].slice(before)).toMatchObject([
      { kycField: 'DISPLAY_PHOTOGRAPH', type: 'image/jpeg' },
      { kycField: 'DISPLAY_PHOTOGRAPH', type: 'image/jpeg' },
    ])

    const pictures = () => [...phone.files.keys()].filter((uri) => uri.startsWith('file:///cache/'))
    expect(pictures()).toHaveLength(4)
    await phone.press('End the session')
    await phone.see('Your login has ended. Please log in again.')
    expect(pictures()).toEqual([])
  },
)

test.each(['android', 'ios'] as const)('on %s the user switches to the other lens for a photo', async (system) => {
  const phone = await openPhone({ system, isInside: true })
  for (const name of ['Menu', 'Tools', 'Kit', 'Take a selfie', 'Switch Camera', 'Take Photo']) await phone.press(name)
  await phone.seeLabel('Close')
})
