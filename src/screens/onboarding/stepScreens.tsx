import { useRoute } from '@react-navigation/native'
import { useMemo } from 'react'
import { useText } from '@/localisation/strings'
import { useParams } from '@/navigation/params'
import { StepFlow } from '@/widgets/steps/StepFlow'
import { register } from './register'
import { signUp, signUpAtOnce } from './signUp'
import { updateCustomerKyc } from './updateCustomerKyc'

export const SignUpScreen = () => <StepFlow row={signUp} {...useParams('SignUpScreen')} />
export const SignUpScreenV3 = () => <StepFlow row={signUpAtOnce} {...useParams('SignUpScreenV3')} />
export const CustomerUpdateKYCScreen = () => (
  <StepFlow row={updateCustomerKyc} {...useParams('CustomerUpdateKYCScreen')} />
)

export function SignUpScreenV2() {
  const params = useParams('SignUpScreenV2')
  const { key } = useRoute()
  const text = useText()
  // `register` reads a label in the user's language.
  // oxlint-disable-next-line react-hooks/exhaustive-deps
  const row = useMemo(() => register(params, key), [params, key, text])
  return <StepFlow row={row} />
}
