/*
 * Builds an account from a small template and checks where the phone number lands, as plain text
 * or encrypted, depending on the mask list in `AppCache`.
 */
import { afterEach, expect, test } from 'vitest'
import { encryptAES } from '@/core/secrets/protection'
import { AppConfig } from '@/platform/app/build'
import { AppCache } from '@/store/preferences'
import { newAccount } from './newAccount'

const entry = (fieldId: string) => ({
  DataType: 'array',
  name: 'fieldData',
  childParameter: [
    { key: 'fieldId', value: fieldId },
    { key: 'fieldValue', value: 'fixed' },
  ],
})
/**
 * KIND comes first, so the number must be placed by its `fieldId`, not by its position.
 */
const template = {
  operatingEntityID: 'E',
  accountDetailConfiguration: {
    accountDetail: { DataType: 'array', childParameter: [entry('KIND'), entry('MSISDN')] },
  },
}

// The cache outlives a test, so a mask left in it would change later results.
afterEach(() => AppCache.set({ KEY_MASK_REQUEST_PARAM: [] }))

test.each([
  [[], '0925'],
  [['MSISDN'], encryptAES('0925', AppConfig)],
])('a new account has its phone number, with the masked fields %j', (masked, fieldValue) => {
  AppCache.set({ KEY_MASK_REQUEST_PARAM: masked })
  expect(newAccount(template, '0925')).toMatchObject({
    userType: 'E',
    accountDetail: [
      {
        fieldData: [
          { fieldId: 'KIND', fieldValue: 'fixed' },
          { fieldId: 'MSISDN', fieldValue },
        ],
      },
    ],
  })
})
