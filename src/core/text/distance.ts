import { DistanceUnits } from '../constants'
import { parseDecimal, toFixedPoint } from '../values/decimal'

export type DistanceStyle = Readonly<{
  /** One of `DistanceUnits`. */
  to?: string
  /** How the bank writes that unit. */
  unit?: string
}>

/** A distance that the bank gives in metres. Nothing if it, or the unit, can't be read. */
export function writeDistance(metres: unknown, { to, unit = '' }: DistanceStyle, precision: number) {
  const length = parseDecimal(metres)
  if (!length) return undefined
  const write = (value: string) => `${value} ${unit}`.trim()
  if (to === DistanceUnits.METER) return write(length.toFixed())
  if (to === DistanceUnits.MILE) return write(toFixedPoint(length.times('0.000621371192'), precision))
  if (to !== DistanceUnits.KILOMETER) return undefined
  return length.gt(1000) ? write(toFixedPoint(length.div(1000), precision)) : `${toFixedPoint(length, 0)} m`
}
