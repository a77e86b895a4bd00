import { useEffect, useLayoutEffect, useMemo, useState } from 'react'
import { createForm } from '@/forms/open/createForm'
import type { Form } from '@/forms/open/createForm'
import type { FormOptions } from '@/forms/open/host'
import { parseResponse } from '@/forms/page/parseResponse'
import type { PageConfiguration } from '@/forms/page/types'
import { useText } from '@/localisation/strings'
import { formHost } from './formHost'

/** Reads a page of the bank, in the user's language. */
export function usePage(layout: unknown): PageConfiguration {
  const text = useText()
  // `parseResponse` translates texts, so it runs again when the language changes.
  // oxlint-disable-next-line react-hooks/exhaustive-deps
  return useMemo(() => parseResponse(layout), [layout, text])
}

/** The open form of a page, for `FormComponent`. It keeps the input when the page changes its language. */
export function useForm(page: PageConfiguration, options: FormOptions): Form {
  const host = { ...formHost, ...options }
  const [form, setForm] = useState(() => createForm(page, host))
  if (!form.hasSameFields(page)) setForm(createForm(page, host))
  // A layout effect, so that it runs before `FormComponent` puts the cursor into the first field.
  useLayoutEffect(() => form.setHost(host))
  useLayoutEffect(() => form.replace(page), [form, page])
  useEffect(() => form.open(), [form])
  return form
}
