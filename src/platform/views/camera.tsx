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
  /** Uses the camera on the side of the screen. */
  isFront: boolean
  /** For QR codes instead of photos. */
  isScanner: boolean
  /** The light flashes for a photo, or stays on while the camera looks for QR codes. */
  hasFlash: boolean
  /** Called with each QR code, repeatedly while the camera sees it. Without it, codes are ignored. */
  onCode?: (text: string) => void
  onReady: () => void
  onFailure: (why: 'refused' | 'missing') => void
  ref: Ref<CameraHandle>
}>

const QR_ONLY: BarcodeSettings = { barcodeTypes: ['qr'] }

/** Fills its parent with the camera's picture. The camera runs as long as this is mounted. */
export function Camera({ isFront, isScanner, hasFlash, onCode, onReady, onFailure, ref }: CameraProps) {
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
      // The front camera has no light, so the screen lights up.
      flash={hasFlash && !isScanner ? (isFront ? 'screen' : 'on') : 'off'}
      enableTorch={hasFlash && onCode !== undefined}
      barcodeScannerSettings={QR_ONLY}
      // With and without this function, Android's camera runs differently: it would stop and start again.
      onBarcodeScanned={isScanner ? ({ data }) => onCode?.(data) : undefined}
      mute
      onCameraReady={onReady}
      // The app has asked for the permission before, so the user hasn't refused it.
      onMountError={() => onFailure('missing')}
      style={StyleSheet.absoluteFill}
    />
  )
}
