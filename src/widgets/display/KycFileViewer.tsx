import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { LargePicture } from '@/components/overlays/LargePicture'
import { WaitingDots } from '@/components/states/WaitingDots'
import { useTheme } from '@/components/theme'
import { newFileName } from '@/core/files/outFile'
import { plainWords } from '@/core/text/markup'
import { fromBase64 } from '@/core/values/base64'
import type { Id } from '@/core/values/readers'
import { useText } from '@/localisation/strings'
import { frontOpening } from '@/navigation/navigator'
import { showToast } from '@/navigation/overlays/toast'
import { deliver } from '@/navigation/phone/deliver'
import { validateResponse } from '@/navigation/session'
import { fetchStoredFile } from '@/store/storedFile'
import type { StoredFile } from '@/store/storedFile'

type Props = {
  /** The bank's id of the file. Without one, nothing is drawn. */
  file: Id | undefined
  label?: string
  /** Shows pictures on the screen, instead of saving them. */
  isView?: boolean
}

/** A link that shows or saves a file from the bank. */
export const KycFileViewer = ({ file, ...props }: Props) =>
  // The key drops the loaded file when the id changes.
  file ? <FileLink key={file} file={file} {...props} /> : null

const save = (name: string, { address, extension, type }: StoredFile) =>
  deliver(
    Promise.resolve({
      name: newFileName(name) + extension,
      type,
      content: fromBase64(address.slice(address.indexOf(',') + 1)),
    }),
    'download',
  )

function FileLink({ file, label = '', isView = false }: Props & { file: Id }) {
  const { touch } = useTheme()
  const text = useText()
  const [isLoading, setLoading] = useState(false)
  const [isOpen, setOpen] = useState(false)
  const [fetched, setFetched] = useState<Awaited<ReturnType<typeof fetchStoredFile>>>()
  const isDrawn = useRef(true)
  useEffect(() => {
    isDrawn.current = true
    return () => {
      isDrawn.current = false
    }
  }, [])

  const name = plainWords(label)
  const caption = text(isView ? 'common.view' : 'common.download')

  async function load() {
    setLoading(true)
    const result = await fetchStoredFile(file)
    if (isDrawn.current) {
      setLoading(false)
      if (result.file) setFetched(result)
    }
    return result
  }

  async function show() {
    const screen = frontOpening()
    const { answer, file: found } = fetched ?? (await load())
    // If the user has opened another screen, don't cover it. The next press here shows the loaded file at once.
    if (!isDrawn.current || frontOpening() !== screen) return
    if (!found) {
      if (validateResponse(answer)) showToast(text('fileDownload.fileDownloadFail', { fileName: name }))
    } else if (isView && found.type.startsWith('image/')) setOpen(true)
    else await save(name, found)
  }

  return (
    <View style={styles.end}>
      {isLoading ? (
        <View role="progressbar" aria-label={text('common.loading')} style={[styles.waiting, { minHeight: touch }]}>
          <WaitingDots />
        </View>
      ) : (
        <ImageTextButton
          name={caption}
          label={name ? `${caption}, ${name}` : caption}
          weight="semibold"
          onPress={() => void show()}
          testLabel="tvDownload"
        />
      )}
      {isOpen && fetched?.file && (
        <LargePicture isTall source={fetched.file.address} label={name} onClose={() => setOpen(false)} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  end: { alignSelf: 'flex-end', alignItems: 'flex-end' },
  waiting: { justifyContent: 'center' },
})
