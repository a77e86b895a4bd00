import { StepFlow } from '@/widgets/steps/StepFlow'
import { pairTavcard } from './pairTavcard'

export const PairTavcardScreen = () => <StepFlow row={pairTavcard} />
