import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { captureView } from '@/platform/files/capture'
import type { CameraProps } from '@/platform/views/camera'
import { Svg } from '@/platform/views/svg'
import { useTheme } from '../theme'

const face = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
  <path d="M8 100c0-22 18-32 42-32s42 10 42 32z" fill="#2b6c8f"/>
  <path d="M40 60h20v14a10 8 0 0 1-20 0z" fill="#c98f68"/>
  <ellipse cx="50" cy="42" rx="21" ry="26" fill="#dba67e"/>
  <path d="M28 40c-2-24 10-30 22-30s24 6 22 30c-3-10-8-14-12-15-8 4-18 4-24 1-4 3-7 7-8 14z" fill="#33261f"/>
  <circle cx="42" cy="43" r="2.4" fill="#33261f"/><circle cx="58" cy="43" r="2.4" fill="#33261f"/>
  <path d="M42 55q8 6 16 0" stroke="#8a4b3a" stroke-width="2" fill="none" stroke-linecap="round"/>
</svg>`

const card = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
  <rect x="4" y="20" width="92" height="60" rx="5" fill="#e9f0ea"/>
  <path d="M4 32V25a5 5 0 0 1 5-5h82a5 5 0 0 1 5 5v7z" fill="#3c8122"/>
  <rect x="11" y="39" width="24" height="31" rx="2" fill="#b9cfc0"/>
  <circle cx="23" cy="50" r="6" fill="#dba67e"/><path d="M13 70c0-9 5-12 10-12s10 3 10 12z" fill="#2b6c8f"/>
  <path d="M42 43h44M42 52h34M42 61h40M42 70h22" stroke="#5a6b60" stroke-width="3" stroke-linecap="round"/>
</svg>`

/** Shows a drawn face or card if the sandbox finds no camera. */
export function DrawnCamera({ isFront, onReady, ref }: CameraProps) {
  const { uiColors, size } = useTheme()
  const view = useRef<ComponentRef<typeof View>>(null)
  const reportReady = useEffectEvent(onReady)
  useEffect(() => reportReady(), [isFront])
  useImperativeHandle(ref, () => ({ capture: () => captureView(view) }))
  const side = size(260)
  return (
    <View
      ref={view}
      collapsable={false}
      style={[StyleSheet.absoluteFill, styles.middle, { backgroundColor: uiColors.textMuted }]}
    >
      <Svg text={isFront ? face : card} width={side} height={side} />
    </View>
  )
}

/** Texts and buttons cover the lower part. */
const styles = StyleSheet.create({ middle: { alignItems: 'center', justifyContent: 'center', paddingBottom: '35%' } })
