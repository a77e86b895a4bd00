import type { SavedData } from '@/forms/page/types'
import { run } from '@/store/run'

/** Saves a record at the path that its page names. Returns the answer even if the screen has closed. */
export const saveRecord = (data: SavedData, method: string) => run('POST_FORM_CONFIGURATION', data, { method })
