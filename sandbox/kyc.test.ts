import { expect, test } from 'vitest'
import { buildOnboardFieldConfiguration } from '../src/banking/kyc/buildOnboardFieldConfiguration.ts'
import { createOnBoardRequest, mergeHiddenRequest } from '../src/banking/kyc/createOnBoardRequest.ts'
import { createForm } from '../src/forms/open/createForm.ts'
import { kycFields } from './data/kycFields.ts'
import { openBank } from './testClient.ts'

const [ayeChan, minThu, maSandar] = ['09250000001', '09250000002', '09250000004']
const street = { myAccountInfo: { ADDRESS: { STREET: '1 Pyay Road' } } }

test('agents may read and change the details of customers, but not of staff; customers only their own', async () => {
  const { post, logIn } = await openBank()
  const [customer, agent] = [await logIn(minThu), await logIn(maSandar)]
  const read = async (token: string, userIdentifier: string) => {
    const { errCode, data } = await post('adapter/v1/getUserAccount', { userIdentifier }, token)
    return errCode ?? (data.UserAccount as [{ UserAccountIdentifier: string }])[0].UserAccountIdentifier
  }
  expect(await read(customer, ayeChan)).toBe('-121000')
  expect(await read(agent, ayeChan)).toBe(ayeChan)
  expect(await read(agent, '09250000006')).toBe('-121000')
  expect(await read(agent, '')).toBe(maSandar)

  const update = (token: string) => post('adapter/v1/updateProfile', { userIdentifier: ayeChan, ...street }, token)
  expect(await update(customer)).toMatchObject({ errCode: '-121000' })
  expect(await update(agent)).toMatchObject({ responseCode: 0 })
})

test('details are saved field by field, and an empty text clears its field', async () => {
  const { bank, post, logIn } = await openBank()
  const user = bank.users.find(({ phone }) => phone === ayeChan)!
  const before = structuredClone(user.details)
  const changes = { ...street.myAccountInfo, IDENTITY_VERIFY: { NRCID: { NRC_ID: '' } } }
  await post('adapter/v1/updateProfile', { userIdentifier: '', myAccountInfo: changes }, await logIn(ayeChan))
  expect(user.details).toEqual({
    ...before,
    ADDRESS: { ...before.ADDRESS, STREET: '1 Pyay Road' },
    IDENTITY_VERIFY: { ...before.IDENTITY_VERIFY, NRCID: { NRC_ID: '' } },
  })
})

test.each(['3', '3,4', '4', '1', '2'])(
  'flow %s: a form that is filled from the account and sent unchanged changes nothing, even if no list has loaded',
  async (type) => {
    const { bank, post, logIn } = await openBank()
    const token = await logIn(ayeChan)
    const read = async () => {
      const { data } = await post('adapter/v1/getUserAccount', {}, token)
      return (data.UserAccount as [{ KycDetail: Record<string, unknown> }])[0].KycDetail
    }
    const before = await read()
    const { steps, hidden } = buildOnboardFieldConfiguration(kycFields.fieldJson, {
      type,
      userDetails: before,
      userAccountIdentifier: ayeChan,
    })
    const asked = steps.map(({ externalID, page }) =>
      createOnBoardRequest(
        externalID,
        createForm(page).rows.flatMap(({ row }) => row),
      ),
    )
    const myAccountInfo = mergeHiddenRequest(Object.assign({}, ...asked) as Record<string, unknown>, hidden)
    expect(Object.keys(myAccountInfo).toSorted()).toEqual(Object.keys(kycFields.fieldJson).toSorted())
    expect(await post('adapter/v1/updateProfile', { userIdentifier: '', myAccountInfo }, token)).toMatchObject({
      responseCode: 0,
    })
    expect(await read()).toEqual(before)
    expect(bank.users.find(({ phone }) => phone === ayeChan)?.name).toBe('Aye Chan')
  },
)
