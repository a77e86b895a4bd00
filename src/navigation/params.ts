import { useRoute } from '@react-navigation/native'
import type { RouteName, RouteParams } from './routes'

/** What the screen was opened with: `useParams('PassbookScreen')`. Values from links and menus are texts. */
export const useParams = <Name extends RouteName>(_screen: Name) => (useRoute().params ?? {}) as RouteParams[Name]
