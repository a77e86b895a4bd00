import { useEffect, useLayoutEffect, useMemo, useState } from 'react'
import { createForm } from '@/forms/open/createForm'
import type { Form } from '@/forms/open/createForm'
import type { FormOptions } from '@/forms/open/host'
import { parseResponse } from '@/forms/page/parseResponse'
import type { PageConfiguration } from '@/forms/page/types'
import { useText } from '@/localisation/strings'
import { formHost } from './formHost'

/** A page as the bank sent it, in the user's language. */
export function usePage(layout: unknown): PageConfiguration {
  const text = useText()
  // The texts of the page change with the language.
  // oxlint-disable-next-line react-hooks/exhaustive-deps
  return useMemo(() => parseResponse(layout), [layout, text])
}

/** The open form of a page, for `FormComponent`. The same page in another language keeps what was typed. */
export function useForm(page: PageConfiguration, options: FormOptions): Form {
  const given = { ...formHost, ...options }
  const [form, setForm] = useState(() => createForm(page, given))
  if (!form.hasSameFields(page)) setForm(createForm(page, given))
  // Before the page looks for the field that the cursor belongs in.
  useLayoutEffect(() => form.setHost(given))
  useLayoutEffect(() => form.replace(page), [form, page])
  useEffect(() => form.open(), [form])
  return form
}
