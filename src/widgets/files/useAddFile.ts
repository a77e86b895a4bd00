import type { PickedFile } from '@/core/files/pickedFile'
import { plainWords } from '@/core/text/markup'
import { useText } from '@/localisation/strings'
import { say } from '@/platform/screen/announce'
import { useField } from '../field'

/** Puts a picture into the field. Screen readers hear of it, since the camera closes silently. */
export function useAddFile() {
  const { options, setFile } = useField()
  const text = useText()
  return (file: PickedFile | undefined) => {
    if (!file) return
    setFile(file)
    say([text('fileUpload.added'), plainWords(options.label ?? '')].filter(Boolean).join(', '))
  }
}
