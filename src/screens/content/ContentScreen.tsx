import { useRoute } from '@react-navigation/native'
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { LoadingHtml } from '@/components/web/LoadingHtml'
import { LoadedView } from '@/components/states/LoadedView'
import { RotateNumberWidget } from '@/components/text/RotateNumberWidget'
import { SafeView } from '@/components/layout/SafeView'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { useParams } from '@/navigation/params'
import { CloseBar } from './CloseBar'
import { contentPageOf } from './contentPages'
import type { ContentRoute } from './contentPages'
import type { Example } from './examples'
import { MiniApp } from './miniApp/MiniApp'
import { pageIn } from './pageContent'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    page: { flex: 1, paddingHorizontal: space(4), paddingTop: space(1) },
    middle: { justifyContent: 'center' },
    /** A short text takes only the height that it needs, a long one scrolls. */
    text: { flexShrink: 1 },
    example: { paddingHorizontal: space(4), paddingTop: space(2), paddingBottom: space(4), gap: space(1) },
    name: { textAlign: 'center' },
  })

function ExampleBox({ example: { name, fallbackName, create } }: { example: Example }) {
  const [value] = useState(create)
  const styles = useStyles(makeStyles)
  const text = useText()
  return (
    <View style={styles.example}>
      <TextView isWording kind="caption" style={styles.name}>
        {getTitle(name) || (fallbackName && text(fallbackName))}
      </TextView>
      <RotateNumberWidget finalString={value} />
    </View>
  )
}

/** The screen of all routes in `contentPages`. */
export function ContentScreen() {
  const route = useRoute().name as ContentRoute
  const { id, title, kind = 'content', example, mayBeWebPage = false } = contentPageOf(route)
  const { page_id = id } = useParams(route)
  const loaded = useLoaded('GET_PAGE_CONTENTS', { page_id })
  const text = useText()
  const styles = useStyles(makeStyles)
  const page = useMemo(() => pageIn(loaded.answer), [loaded.answer])
  const name = title ? text(title) : page.title
  const isFullScreen = mayBeWebPage && page.isFullScreen

  const content = (
    <LoadedView {...loaded} isEmpty={!page.content}>
      <View style={[styles.page, kind === 'content' && styles.middle]}>
        <View style={styles.text}>
          <LoadingHtml label={name} data={page.content} kind={kind} />
        </View>
      </View>
    </LoadedView>
  )
  return (
    <SafeView statusBar={isFullScreen ? 'white' : undefined}>
      {isFullScreen ? <CloseBar /> : <CustomToolbar title={name} showsKnownTitle isBack />}
      {mayBeWebPage && page.address ? (
        <MiniApp label={name} template={page.address}>
          {content}
        </MiniApp>
      ) : (
        content
      )}
      {example && <ExampleBox example={example} />}
    </SafeView>
  )
}
