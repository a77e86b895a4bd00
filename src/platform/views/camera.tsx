import { CameraView } from 'expo-camera'
import { useImperativeHandle, useRef } from 'react'
import type { Ref } from 'react'
import { StyleSheet } from 'react-native'

export type CameraHandle = {
  /** Takes a picture, and gives its address. Throws if there is none. */
  capture: () => Promise<string>
}

export type CameraProps = Readonly<{
  /** The lens on the side of the screen. */
  isFront: boolean
  hasFlash: boolean
  onReady: () => void
  onFailure: (why: 'refused' | 'missing') => void
  ref: Ref<CameraHandle>
}>

/** What the lens sees, all over its place. It runs as long as this is drawn. */
export function Camera({ isFront, hasFlash, onReady, onFailure, ref }: CameraProps) {
  const view = useRef<CameraView>(null)
  useImperativeHandle(ref, () => ({
    async capture() {
      const picture = await view.current?.takePictureAsync({ quality: 0.9 })
      if (!picture) throw new Error('The camera has closed')
      return picture.uri
    },
  }))
  return (
    <CameraView
      ref={view}
      facing={isFront ? 'front' : 'back'}
      // There is no lamp beside the front lens, so the screen lights up.
      flash={hasFlash ? (isFront ? 'screen' : 'on') : 'off'}
      mute
      onCameraReady={onReady}
      // The permission was asked for before.
      onMountError={() => onFailure('missing')}
      style={StyleSheet.absoluteFill}
    />
  )
}
