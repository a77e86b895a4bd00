import type { FormRequest } from '@/forms/page/types'

/** What a step submits with these values, all of which the user has typed. */
export const payload = (request: FormRequest) => ({ request, enteredNames: Object.keys(request), fields: [] })
