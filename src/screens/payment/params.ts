import type { RouteParams } from '@/navigation/routes'
import { AppCache } from '@/store/preferences'

export type PaymentParams = RouteParams['FormScreenNew']

export const payerOf = ({ userIdentifier }: PaymentParams) => userIdentifier ?? AppCache.get('LOGINUSERNAME')
