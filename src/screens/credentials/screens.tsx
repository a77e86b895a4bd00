/*
 * Binds the step rows of this folder to components without props, which the navigation can open.
 * The rows hold the rules and `StepFlow` does the work, so a new flow needs a row and a line here.
 * Where a screen takes route parameters, they become props of the flow.
 */
import { useParams } from '@/navigation/params'
import { StepFlow } from '@/widgets/steps/StepFlow'
import { activate, activateDevice } from './activation'
import { changeLoginPassword, changePIN, resetMPIN } from './loginSecret'
import { forgotPassword, forgotPIN } from './recovery'
import { changeTransactionPIN, resetSecurityQuestion, resetTransactionPin } from './transactionPin'

/**
 * The parameters are spread after `row`, so a parameter of that name would replace the row.
 */
export const ForgotPasswordScreen = () => <StepFlow row={forgotPassword} {...useParams('ForgotPasswordScreen')} />
export const ForgotPINScreen = () => <StepFlow row={forgotPIN} {...useParams('ForgotPINScreen')} />
export const ChangePINScreen = () => <StepFlow row={changePIN} {...useParams('ChangePINScreen')} />
export const ResetMPINScreen = () => <StepFlow row={resetMPIN} {...useParams('ResetMPINScreen')} />
export const ChangeLoginPasswordScreen = () => (
  <StepFlow row={changeLoginPassword} {...useParams('ChangeLoginPasswordScreen')} />
)
export const ChangeTransactionPINScreen = () => (
  <StepFlow row={changeTransactionPIN} {...useParams('ChangeTransactionPINScreen')} />
)
export const ResetTransactionPinScreen = () => (
  <StepFlow row={resetTransactionPin} {...useParams('ResetTransactionPinScreen')} />
)
/**
 * This screen and the next two read no route parameters, so the flow gets nothing but its row.
 */
export const ResetSecurityQuestionScreen = () => <StepFlow row={resetSecurityQuestion} />
export const ActivateScreen = () => <StepFlow row={activate} />
export const DeviceActivateScreen = () => <StepFlow row={activateDevice} />
