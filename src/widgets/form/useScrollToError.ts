import { useCallback, useEffect, useRef, useState } from 'react'
import type { ComponentRef } from 'react'
import type { ScrollView, View } from 'react-native'
import type { ErrorLine, ErrorLines } from '@/components/fields/FieldError'
import { plainWords } from '@/core/text/markup'
import type { Form } from '@/forms/open/createForm'
import { announceAlert } from '@/platform/screen/announce'
import { windowHeight } from '@/platform/screen/appWindow'
import { focusInvalidField } from '@/platform/screen/readerFocus'
import { isMotionReduced } from '@/platform/screen/motion'

export type PageScroll = ComponentRef<typeof ScrollView>

/** The part of the window's height above the error. It leaves space for the field and its label. */
const ABOVE = 0.25

/** In the answer of `compareDocumentPosition`: the other element comes later. */
const FOLLOWING = 4

/** The first error line on the page, with its label. Only this one is measured: that takes a browser long. */
function firstLine(lines: ErrorLines) {
  let first: { line: ErrorLine; label?: string } | undefined
  for (const [{ current: line }, label] of lines) {
    if (line && (!first || line.compareDocumentPosition(first.line) & FOLLOWING)) first = { line, label }
  }
  return first
}

/**
 * Scrolls to the first error. Otherwise a refused submit would seem to do nothing. A form that is a part of the screen
 * passes itself to `part`, and its screen scrolls when the field gets the focus.
 */
export function useScrollToError(form: Form) {
  const scroll = useRef<PageScroll>(null)
  const part = useRef<ComponentRef<typeof View>>(null)
  const [errorLines] = useState<ErrorLines>(() => new Map())

  useEffect(
    () =>
      form.onScrollToError((hasCursor) => {
        const content = scroll.current?.getInnerViewRef() ?? part.current
        if (!content) return
        const first = firstLine(errorLines)
        if (!first) return
        const { line, label } = first
        if (!hasCursor) focusInvalidField(line)
        // A schedule has several parts, so screen readers also hear which of them has the error.
        if (label && !hasCursor) announceAlert(plainWords(label))
        const top = line.getBoundingClientRect().top - content.getBoundingClientRect().top
        scroll.current?.scrollTo({ y: Math.max(0, top - ABOVE * windowHeight()), animated: !isMotionReduced() })
      }),
    [form, errorLines],
  )
  const attach = useCallback((view: PageScroll | null) => {
    scroll.current = view
  }, [])
  return { attach, part, errorLines }
}
