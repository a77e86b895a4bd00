import { images } from '@/assets/images'
import { Picture } from './Picture'

/** The sign of the national scheme for payments by code, which its shops have on their counters. */
export const SchemeLogo = () => <Picture source={images.IC_TandorPayLogo} width={96} height={120} />
