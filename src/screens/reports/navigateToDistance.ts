import { asText } from '@/core/values/convert'
import type { HistoryRow } from '@/core/records/serviceNames'
import { openDirections } from '@/navigation/phone/openDirections'

/** The phone's maps lead to an agent near by. A record without both numbers stands nowhere. */
export function navigateToDistance({ GEOLOCATION }: HistoryRow) {
  const [latitude = '', longitude = ''] = asText(GEOLOCATION ?? '').split(' ')
  if ([latitude, longitude].every((degrees) => degrees !== '' && Number.isFinite(Number(degrees))))
    void openDirections({ latitude, longitude })
}
