import { CameraView } from 'expo-camera'
import type { BarcodeSettings } from 'expo-camera'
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
  /** For a photo, or all the time while codes are looked for. */
  hasFlash: boolean
  /** Hears of each QR code, again and again as long as it is in sight. Without it, none is looked for. */
  onCode?: (text: string) => void
  onReady: () => void
  onFailure: (why: 'refused' | 'missing') => void
  ref: Ref<CameraHandle>
}>

const QR_ONLY: BarcodeSettings = { barcodeTypes: ['qr'] }

/** What the lens sees, all over its place. It runs as long as this is drawn. */
export function Camera({ isFront, hasFlash, onCode, onReady, onFailure, ref }: CameraProps) {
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
      flash={hasFlash && !onCode ? (isFront ? 'screen' : 'on') : 'off'}
      enableTorch={hasFlash && onCode !== undefined}
      barcodeScannerSettings={QR_ONLY}
      onBarcodeScanned={onCode && (({ data }) => onCode(data))}
      mute
      onCameraReady={onReady}
      // The permission was asked for before.
      onMountError={() => onFailure('missing')}
      style={StyleSheet.absoluteFill}
    />
  )
}
