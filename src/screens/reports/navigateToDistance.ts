import { asText } from '@/core/values/convert'
import type { HistoryRow } from '@/core/records/serviceNames'
import { openDirections } from '@/navigation/phone/openDirections'

/** Opens directions to an agent in the phone's maps. Ignores a record without a valid location. */
export function navigateToDistance({ GEOLOCATION }: HistoryRow) {
  const [latitude = '', longitude = ''] = asText(GEOLOCATION ?? '').split(' ')
  if ([latitude, longitude].every((degrees) => degrees !== '' && Number.isFinite(Number(degrees))))
    void openDirections({ latitude, longitude })
}
