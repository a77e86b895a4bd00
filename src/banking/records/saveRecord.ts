import type { SavedData } from '@/forms/page/types'
import { run } from '@/store/run'

// Both return the answer even if the screen has closed.

/** Saves a record at the path that its page names. */
export const saveRecord = (data: SavedData, method: string) => run('POST_FORM_CONFIGURATION', data, { method })

/** Deletes a record at the path that its list names. */
export const deleteRecord = (url: string, id: string) => run('DELETE_REPORT_ITEM', { url, beneficiaryId: id })
