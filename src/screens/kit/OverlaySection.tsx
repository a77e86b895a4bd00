/*
 * Draws buttons that open the app's overlays. They come from two sources: the entries of
 * DialogTypes, which showType turns into alerts, and the overlays table, whose functions call the
 * overlay modules. The panel works differently: its AlertDialog is rendered in this section and
 * depends on local state.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { AlertDialog } from '@/components/overlays/AlertDialog'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { chooseAction } from '@/navigation/overlays/actionSheet'
import { showAlert } from '@/navigation/overlays/alerts'
import { showBanner } from '@/navigation/overlays/banner'
import { showNotice } from '@/navigation/notice'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import type { DialogType } from '@/navigation/overlays/overlayKinds'
import { withProgress } from '@/navigation/overlays/progress'
import { showToast } from '@/navigation/overlays/toast'
import { runUpdate } from '@/navigation/overlays/update'
import { SplashScreenImage } from '@/platform/app/build'
import { Section } from './Section'

/**
 * Takes one entry of DialogTypes as Object.entries gives it, name first. Success gets no negative
 * text, the other types get 'No'.
 */
const showType = async ([name, dialogType]: [string, DialogType]) => {
  const pressed = await showAlert({
    dialogType,
    title: name,
    description: 'Are you sure you want to exit?',
    positiveText: 'Yes',
    negativeText: dialogType === DialogTypes.Success ? undefined : 'No',
  })
  // Reached only when the alert has settled, so the toast reports the answer it resolved with.
  showToast(`Pressed: ${pressed}`)
}

/**
 * Resolves after the given time and never rejects. withProgress gets it as the work to wait for:
 * 2000 for a view of about two seconds, 500 before the alert.
 */
const later = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

const notice = {
  title: 'New opening hours',
  content:
    '<p>From <b>1 March</b> our branches open at <u>8 a.m.</u></p><ul><li>Yangon</li><li>Mandalay</li></ul>' +
    '<p>See <a href="https://bank.example/hours">all branches</a>.</p>',
}

/**
 * The key is the label of the button, the value runs on a press. A function may return anything,
 * also a promise, because the button discards the result; an entry that needs its result has to
 * use it itself, as 'Action sheet' does.
 */
const overlays: Readonly<Record<string, () => unknown>> = {
  Toast: () => showToast('Copy Successful'),
  'Progress view': () => withProgress(later(2000)),
  'Alert after progress': () => void withProgress(later(500)).then(() => showAlert({ description: 'Done' })),
  'Action sheet': async () => {
    const actions = [
      { icon: 'ic_camera', text: 'Take Photo' },
      { icon: 'ic_gallery', text: 'Choose From Library' },
    ]
    // The text is built only after the choice has been made, so no toast covers the open sheet.
    showToast(`Chosen: ${await chooseAction({ title: 'Choose File', cancelable: true, actions })}`)
  },
  Notice: () => showNotice(notice),
  'Picture notice': () =>
    showNotice({
      contentType: 1,
      image: SplashScreenImage(),
      redirect: { enabled: true, screenName: 'KitScreen?page_id=X1' },
    }),
  'Ad banner': () => showBanner(SplashScreenImage()),
  'Script update': () => runUpdate({ packageSize: 2_400_000, description: 'Faster start', isMandatory: false }),
}

export function OverlaySection() {
  const { space } = useTheme()
  // The panel's visibility is owned here. Both of its buttons and requestClose get the same close
  // function, so each way out ends in the same state.
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  return (
    <Section title="Overlays">
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space(2) }}>
        {Object.entries(DialogTypes).map((type) => (
          <Button
            key={type[0]}
            title={`Alert: ${type[0]}`}
            variant="grey"
            isSmall
            onPress={() => void showType(type)}
          />
        ))}
        {Object.entries(overlays).map(([name, open]) => (
          <Button key={name} title={name} variant="grey" isSmall onPress={() => void open()} />
        ))}
        <Button title="Panel" variant="grey" isSmall onPress={() => setOpen(true)} />
      </View>
      <AlertDialog
        visible={isOpen}
        title="Select Date"
        negativeButton={{ onPress: close }}
        positiveButton={{ title: 'OK', onPress: close }}
        requestClose={close}
      >
        <TextView>Content of its owner</TextView>
      </AlertDialog>
    </Section>
  )
}
