import { memo, useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { GestureResponderEvent, KeyDownEvent } from 'react-native'
import { useText } from '@/localisation/strings'
import { forWheel } from '@/platform/screen/wheel'
import type { MapProps, MapRegion } from '@/platform/views/map'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles } from '../theme'
import type { Theme } from '../theme'
import { Grid } from './Grid'
import { drag, lookAt, placeOf, regionOf, zoom } from './projection'
import type { Look } from './projection'
import { ZoomButtons } from './ZoomButtons'

const makeStyles = ({ uiColors, size }: Theme) =>
  StyleSheet.create({
    plane: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: uiColors.surfaceMuted },
    /** All positions are relative to the middle. */
    middle: { position: 'absolute', left: '50%', top: '50%' },
    marker: { position: 'absolute', alignItems: 'center' },
    position: {
      position: 'absolute',
      width: size(14),
      height: size(14),
      margin: -size(7),
      borderRadius: size(7),
      borderWidth: 3,
      borderColor: uiColors.white,
      backgroundColor: '#1a73e8',
      boxShadow: '0 1px 4px rgba(0, 0, 0, 0.4)',
    },
  })

/** In pixels: the longest move that is still a press, and the step of an arrow key. */
const MAX_MOVE = 6
const STEP = 80

type MarkersProps = Pick<MapProps, 'markers' | 'position' | 'onPress'> & { look: Look }

/** Redrawn only after the map has stopped, not while the user drags it. */
const Markers = memo(({ markers, position, look, onPress }: MarkersProps) => {
  const styles = useStyles(makeStyles)
  const text = useText()
  const here = placeOf(position, look)
  return (
    <>
      <View
        role="img"
        aria-label={text('common.youAreHere')}
        style={[styles.position, { left: here.x, top: here.y }]}
      />
      {markers.map((marker) => {
        const { x, y } = placeOf(marker, look)
        const isCentred = marker.anchor === 'middle'
        return (
          <TouchableButton
            key={marker.id}
            label={marker.label}
            onPress={() => onPress(marker.id)}
            style={[
              styles.marker,
              {
                left: x,
                top: y,
                justifyContent: isCentred ? 'center' : 'flex-end',
                transform: [{ translateX: '-50%' }, { translateY: isCentred ? '-50%' : '-100%' }],
              },
            ]}
          >
            {marker.drawn}
          </TouchableButton>
        )
      })}
    </>
  )
})

/** Replaces a missing map by a plain background with the same markers. */
export function MapPlane({ region, position, markers, onMove, onPress }: MapProps) {
  const styles = useStyles(makeStyles)
  const text = useText()
  const plane = useRef<ComponentRef<typeof View>>(null)
  const [size, setSize] = useState<{ width: number; height: number }>()
  /** Where the user has moved the map since `region` was set. */
  const [own, setOwn] = useState<{ from: MapRegion; look: Look }>()
  const [shift, setShift] = useState({ x: 0, y: 0 })
  const touch = useRef({ x: 0, y: 0, isDrag: false })

  const look = own?.from === region ? own.look : size && lookAt(region, size)
  const report = useEffectEvent(() => look && size && onMove(regionOf(look, size)))
  useEffect(() => {
    report()
  }, [look?.latitude, look?.longitude, look?.earth, size])

  const change = (by: (look: Look) => Look) => look && setOwn({ from: region, look: by(look) })
  const zoomBy = (factor: number) => change((now) => zoom(now, factor))
  const moved = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => ({
    x: pageX - touch.current.x,
    y: pageY - touch.current.y,
  })
  const wheel = forWheel((isUp) => zoomBy(isUp ? 1.25 : 0.8))
  // Browsers also press a marker at the end of a drag.
  const press = useCallback((id: string) => !touch.current.isDrag && onPress(id), [onPress])
  function drop() {
    setShift({ x: 0, y: 0 })
    change((now) => drag(now, shift.x, shift.y))
  }

  function pressKey({ nativeEvent: { key } }: KeyDownEvent) {
    touch.current.isDrag = false
    const move = { ArrowLeft: [STEP, 0], ArrowRight: [-STEP, 0], ArrowUp: [0, STEP], ArrowDown: [0, -STEP] }[key]
    const factor = { '+': 2, '=': 2, '-': 0.5 }[key]
    if (!move && !factor) return
    plane.current?.focus() // a focused marker may disappear, and the focus would be lost
    if (factor) zoomBy(factor)
    else if (move) change((now) => drag(now, move[0] ?? 0, move[1] ?? 0))
  }

  return (
    <>
      <View
        ref={plane}
        role="group"
        aria-label={text('nearby.map')}
        tabIndex={0}
        onKeyDown={pressKey}
        onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
        onStartShouldSetResponderCapture={({ nativeEvent: { pageX, pageY } }) => {
          touch.current = { x: pageX, y: pageY, isDrag: false }
          return false
        }}
        // Handles the drag before the marker under the finger, which would treat it as a press.
        onMoveShouldSetResponderCapture={(event) => {
          const { x, y } = moved(event)
          touch.current.isDrag ||= Math.hypot(x, y) > MAX_MOVE
          return touch.current.isDrag
        }}
        onResponderMove={(event) => setShift(moved(event))}
        onResponderRelease={drop}
        onResponderTerminate={drop}
        {...wheel}
        style={[styles.plane, wheel.style]}
      >
        {look && size && (
          <View
            style={[
              styles.middle,
              // Browsers refuse the direction in a style sheet.
              { direction: 'ltr', transform: [{ translateX: shift.x }, { translateY: shift.y }] },
            ]}
          >
            <Grid look={look} size={size} />
            <Markers look={look} markers={markers} position={position} onPress={press} />
          </View>
        )}
      </View>
      <ZoomButtons onZoom={zoomBy} />
    </>
  )
}
