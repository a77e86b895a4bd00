import { openHome } from './payments.ts'
import { push } from './steps.ts'

/** A page of the bank's, after a login. */
export async function openForm(pageId: string) {
  const opened = await openHome()
  await push(opened.page, pageId)
  return opened
}
