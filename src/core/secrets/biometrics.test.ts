/*
 * Checks which message a biometric error leads to on each platform, including errors that show
 * none.
 */
import { expect, test } from 'vitest'
import { biometricMessage } from './biometrics'

const notEnrolled = { key: 'validation.biometryNotEnrolled' }
const noSensor = { key: 'validation.sensorNotDetected', values: { device: 'Biometrics' } }
const noSensors = { key: 'validation.sensorsNotDetected', values: { device1: 'TouchID', device2: 'FaceID' } }

// An iOS code is found anywhere in the sentence, while an Android error must match exactly.
// Unknown text is shown as it is on Android but dropped on iOS, and an `Error` object gives no
// message.
test.each([
  ['ios', 'Error Domain=LA Code=-7 "none"', notEnrolled],
  ['IOS', 'Error Domain=LA Code=-6 "none"', noSensors],
  ['ios', 'Code=-8', { key: 'validation.biometricLocked' }],
  ['ios', 'UserCancel', undefined],
  ['android', 'BIOMETRIC_ERROR_NONE_ENROLLED', notEnrolled],
  ['android', 'BIOMETRIC_ERROR_HW_UNAVAILABLE', noSensor],
  ['android', 'Too many attempts', { plain: 'Too many attempts' }],
  ['android', new Error('Too many attempts'), undefined],
])('on %s, the message for the error "%s" is %j', (platform, error, expected) => {
  expect(biometricMessage(platform, error)).toEqual(expected)
})
