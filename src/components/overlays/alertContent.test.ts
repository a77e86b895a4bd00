import { expect, test } from 'vitest'
import { text } from '@/localisation/strings'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import type { AlertOptions, DialogType } from '@/navigation/overlays/overlayKinds'
import { alertContent } from './alertContent'

const { Success, NetworkError, Logout } = DialogTypes

test.each<[AlertOptions, Partial<ReturnType<typeof alertContent>>]>([
  [
    { title: 'Mine', description: 'Text' },
    { title: 'Mine', description: 'Text', image: 'ic_dialog_info' },
  ],
  [
    { dialogType: 9 as DialogType, title: 'Mine' },
    { title: 'Mine', image: 'ic_dialog_info' },
  ],
  [
    { dialogType: Success, title: 'Mine', description: 'Text' },
    { title: 'Success!', description: 'Text' },
  ],
  [
    { dialogType: NetworkError, description: 'Text' },
    { title: 'Network Error!', description: 'Not connected to internet. Please check internet connectivity.' },
  ],
  [
    { dialogType: Logout, title: ' ' },
    { title: undefined, image: 'ic_dialog_logout' },
  ],
  [
    { positiveText: '', negativeText: ' ' },
    { positiveText: 'OK', negativeText: undefined },
  ],
  [{ dialogType: Logout, image: 'ic_dialog_warning' }, { image: 'ic_dialog_warning' }],
])('%j shows %j', (options, expected) => {
  expect(alertContent(options, text)).toMatchObject(expected)
})
