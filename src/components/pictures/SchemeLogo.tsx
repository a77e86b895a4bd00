import { images } from '@/assets/images'
import { Picture } from './Picture'

/** The logo of the national QR payment scheme, which its shops have on their counters. */
export const SchemeLogo = ({ height = 120 }: { height?: number }) => (
  <Picture source={images.IC_TandorPayLogo} width={0.8 * height} height={height} />
)
