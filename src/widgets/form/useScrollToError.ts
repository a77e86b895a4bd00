import { useCallback, useEffect, useRef, useState } from 'react'
import type { ComponentRef } from 'react'
import type { ScrollView, View } from 'react-native'
import type { ErrorLines } from '@/components/fields/FieldError'
import { plainWords } from '@/core/text/markup'
import type { Form } from '@/forms/open/createForm'
import { announceAlert } from '@/platform/screen/announce'
import { windowHeight } from '@/platform/screen/appWindow'
import { focusInvalidField } from '@/platform/screen/readerFocus'
import { isMotionReduced } from '@/platform/screen/motion'

export type PageScroll = ComponentRef<typeof ScrollView>

/** The part of the window's height above the error. It leaves space for the field and its label. */
const ABOVE = 0.25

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
        const tops = [...errorLines.keys()].map(
          ({ current }) => new Promise<number>((resolve) => current?.measureLayout(content, (_, top) => resolve(top))),
        )
        void Promise.all(tops).then((all) => {
          if (all.length === 0) return
          const [line, label] = [...errorLines][all.indexOf(Math.min(...all))] ?? []
          if (line?.current && !hasCursor) focusInvalidField(line.current)
          // A schedule has several parts, so screen readers also hear which of them has the error.
          if (label && !hasCursor) announceAlert(plainWords(label))
          const y = Math.max(0, Math.min(...all) - ABOVE * windowHeight())
          scroll.current?.scrollTo({ y, animated: !isMotionReduced() })
        })
      }),
    [form, errorLines],
  )
  const attach = useCallback((view: PageScroll | null) => {
    scroll.current = view
  }, [])
  return { attach, part, errorLines }
}
