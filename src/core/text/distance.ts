import { DistanceUnits } from '../constants'
import { parseDecimal, toFixedPoint } from '../values/decimal'

export type DistanceStyle = Readonly<{
  /** One of `DistanceUnits`. */
  to?: string
  /** The bank's text for that unit. */
  unit?: string
}>

/** Writes a distance that the bank gives in metres. `undefined` if it can't be read, or the unit is unknown. */
export function writeDistance(metres: unknown, { to, unit = '' }: DistanceStyle, precision: number) {
  const length = parseDecimal(metres)
  if (!length) return undefined
  const write = (value: string) => `${value} ${unit}`.trim()
  if (to === DistanceUnits.METER) return write(length.toFixed())
  if (to === DistanceUnits.MILE) return write(toFixedPoint(length.times('0.000621371192'), precision))
  if (to !== DistanceUnits.KILOMETER) return undefined
  return length.gt(1000) ? write(toFixedPoint(length.div(1000), precision)) : `${toFixedPoint(length, 0)} m`
}
