import { useRef, useState } from 'react'
import { importPicture } from '@/navigation/phone/pictures'
import type { CameraHandle } from '@/platform/views/camera'

/** A camera for `CameraStage` to draw. */
export function useCamera() {
  const [isReady, setReady] = useState(false)
  const lens = useRef<CameraHandle>(null)
  return {
    /** Whether it can take a picture now. */
    isReady,
    setReady,
    lens,
    /** `size` is the most that the file may have, in bytes. Without a file, the user was told why. */
    async capture(size?: number) {
      const { current } = lens
      return isReady && current ? importPicture(() => current.capture(), { size }) : undefined
    },
  }
}

export type CameraControl = ReturnType<typeof useCamera>
