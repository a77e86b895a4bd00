import { named } from './named'

/** Parts of the texts in which iOS reports why biometrics failed. */
export const BiometricErrorCode = {
  LABiometryNotAvailable: 'Code=-6',
  LABiometryNotEnrolled: 'Code=-7',
  LABiometryLocked: 'Code=-8',
} as const

/** What the app asks the bank to do with this device's registration. */
export const DeviceAction = named('ADD', 'UPDATE', 'NONE')

export const DistanceUnits = named('METER', 'KILOMETER', 'MILE')
