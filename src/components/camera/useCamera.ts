import { useRef, useState } from 'react'
import { importPicture } from '@/navigation/phone/pictures'
import type { CameraHandle } from '@/platform/views/camera'

/** The state of a camera, which `CameraStage` draws. */
export function useCamera() {
  const [isReady, setReady] = useState(false)
  const lens = useRef<CameraHandle>(null)
  return {
    /** Whether it can take a picture now. */
    isReady,
    setReady,
    lens,
    /** `size` is the largest allowed file, in bytes. Gives nothing if the camera isn't ready, or after an error. */
    async capture(size?: number) {
      const { current } = lens
      return isReady && current ? importPicture(() => current.capture(), { size }) : undefined
    },
  }
}

export type CameraControl = ReturnType<typeof useCamera>
