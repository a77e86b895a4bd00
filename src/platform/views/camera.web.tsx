import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import { logger } from '@/core/log/logger'
import { createPictureReader } from '../files/codeDecoder'
import type * as phone from './camera'

const stop = (stream: MediaStream) => stream.getTracks().forEach((track) => track.stop())

const isRefusal = (error: unknown) =>
  error instanceof DOMException && ['NotAllowedError', 'SecurityError'].includes(error.name)

/** Few browsers can switch the light on. It stays on until it is switched off. */
function light(stream: MediaStream | undefined, isOn: boolean) {
  const [track] = stream?.getVideoTracks() ?? []
  if (!track || !('torch' in (track.getCapabilities?.() ?? {}))) return
  track.applyConstraints({ advanced: [{ torch: isOn } as MediaTrackConstraintSet] }).catch(() => {})
}

/** The time until the next picture is read, in milliseconds; longer if the decoder couldn't be loaded. */
const [PAUSE, RETRY_PAUSE] = [200, 2000]

/** Looks for QR codes in the video, until the returned function is called. */
function watch(video: HTMLVideoElement, onCode: (text: string) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let isOpen = true
  const read = createPictureReader(1280)
  async function look() {
    let pause = PAUSE
    const { videoWidth, videoHeight } = video
    try {
      const text = videoWidth > 0 ? await read(video, videoWidth, videoHeight) : ''
      if (isOpen && text !== '') onCode(text)
    } catch (error) {
      logger('No code can be read', String(error))
      pause = RETRY_PAUSE
    }
    if (isOpen) timer = setTimeout(() => void look(), pause)
  }
  void look()
  return () => {
    isOpen = false
    clearTimeout(timer)
  }
}

/**
 * Uses the browser's camera directly. The package's component would leave camera and light on if the user closes the
 * page before the camera has started.
 */
export const Camera: typeof phone.Camera = ({ isFront, hasFlash, onCode, ref, ...props }) => {
  const video = useRef<HTMLVideoElement>(null)
  const stream = useRef<MediaStream>(undefined)
  const fail = useEffectEvent((error: unknown) => props.onFailure(isRefusal(error) ? 'refused' : 'missing'))

  useEffect(() => {
    let isOpen = true
    async function open() {
      const facingMode = isFront ? 'user' : 'environment'
      try {
        const found = await navigator.mediaDevices.getUserMedia({ video: { facingMode, width: { ideal: 1920 } } })
        if (!isOpen || !video.current) return stop(found)
        stream.current = found
        video.current.srcObject = found
      } catch (error) {
        if (isOpen) fail(error)
      }
    }
    void open()
    return () => {
      isOpen = false
      if (stream.current) stop(stream.current)
      stream.current = undefined
    }
  }, [isFront])

  useEffect(() => light(stream.current, hasFlash), [hasFlash])

  const isReading = onCode !== undefined
  const reportCode = useEffectEvent((text: string) => onCode?.(text))
  useEffect(
    () => (isReading && video.current ? watch(video.current, (text) => reportCode(text)) : undefined),
    [isReading],
  )

  useImperativeHandle(ref, () => ({
    async capture() {
      const { videoWidth: width = 0, videoHeight: height = 0 } = video.current ?? {}
      const canvas = Object.assign(document.createElement('canvas'), { width, height })
      if (video.current) canvas.getContext('2d')?.drawImage(video.current, 0, 0)
      const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.9))
      if (!picture) throw new Error('The camera shows nothing')
      return URL.createObjectURL(picture)
    },
  }))

  return (
    <video
      ref={video}
      autoPlay
      muted
      playsInline
      aria-hidden
      onLoadedData={() => {
        light(stream.current, hasFlash)
        props.onReady()
      }}
      style={{
        position: 'absolute',
        inset: 0,
        width: '100%',
        height: '100%',
        objectFit: 'cover',
        // Users expect to see themselves as in a mirror. The photo itself isn't mirrored.
        transform: isFront ? 'scaleX(-1)' : undefined,
      }}
    />
  )
}
