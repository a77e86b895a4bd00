import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import { logger } from '@/core/log/logger'
import { createPictureReader } from '../files/codeDecoder'
import type * as phone from './camera'

const stop = (stream: MediaStream) => stream.getTracks().forEach((track) => track.stop())

const isRefusal = (error: unknown) =>
  error instanceof DOMException && ['NotAllowedError', 'SecurityError'].includes(error.name)

/** Few browsers have a lamp, and those leave it on until the next order. */
function light(stream: MediaStream | undefined, isOn: boolean) {
  const [track] = stream?.getVideoTracks() ?? []
  if (!track || !('torch' in (track.getCapabilities?.() ?? {}))) return
  track.applyConstraints({ advanced: [{ torch: isOn } as MediaTrackConstraintSet] }).catch(() => {})
}

/** How long until the next picture is looked at, in milliseconds; longer if the decoder couldn't be had. */
const [NEXT, NEXT_TRY] = [200, 2000]

/** Looks for codes in what the video shows. Gives the function that ends it. */
function watch(video: HTMLVideoElement, tell: (text: string) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let isOpen = true
  const read = createPictureReader(1280)
  async function look() {
    let pause = NEXT
    const { videoWidth, videoHeight } = video
    try {
      const text = videoWidth > 0 ? await read(video, videoWidth, videoHeight) : ''
      if (isOpen && text !== '') tell(text)
    } catch (error) {
      logger('No code can be read', String(error))
      pause = NEXT_TRY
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
 * The browser's own camera. That of the package goes on, light and all, if its page is left before it has started.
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
  const tellCode = useEffectEvent((text: string) => onCode?.(text))
  useEffect(
    () => (isReading && video.current ? watch(video.current, (text) => tellCode(text)) : undefined),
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
        // People know themselves from mirrors. The photo itself isn't turned round.
        transform: isFront ? 'scaleX(-1)' : undefined,
      }}
    />
  )
}
