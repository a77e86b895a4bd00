import { StyleSheet, View } from 'react-native'
import { EVOUCHER } from '@/assets/images'
import { useSpokenLine } from '@/components/layout/spokenLines'
import { CouponImageWidget } from '@/components/pictures/CouponImageWidget'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { isSecretName } from '@/core/log/redact'
import { parseIntVal } from '@/core/values/convert'
import { readText } from '@/core/values/readers'
import { getValueUsingKey } from '@/core/values/paths'
import { fieldValue } from '@/forms/records/fieldValue'
import { couponItem, NO_VALUE } from '@/forms/records/valueItems'
import { textEnd, textStart } from '@/platform/screen/mirror'
import { useField } from '../field'
import type { WidgetProps } from '../field'

const HEIGHT = 135

function Words({ isEnd, isSpoken, children }: { isEnd: boolean; isSpoken: boolean; children: string }) {
  useSpokenLine('', children === NO_VALUE ? '' : children, isSpoken)
  return (
    <TextView kind="caption" color="white" style={{ textAlign: isEnd ? textEnd() : textStart() }}>
      {children}
    </TextView>
  )
}

/** The card of a coupon with its details. */
export function CouponWidget({ style }: WidgetProps) {
  const { space } = useTheme()
  const { displayFields = [], columns: count, showLogo, data } = useField().options
  const columns = Math.max(1, parseIntVal(count) || 2)
  const logo = showLogo?.enabled ? readText(getValueUsingKey(showLogo.responseBindFrom, data)) : undefined
  return (
    <CouponImageWidget
      rootStyle={style}
      leftImage={EVOUCHER.IMG_EVOUCHER_LEFT}
      rightImage={EVOUCHER.IMG_EVOUCHER_RIGHT}
      height={HEIGHT}
      rightWaterMark={{ enabled: logo !== undefined, image: logo }}
      leftChildren={
        <View style={[styles.cells, { paddingVertical: space(3), paddingHorizontal: space(4), rowGap: space(1) }]}>
          {displayFields.map((cell, position) => (
            <View
              key={position}
              style={{ width: `${100 / columns}%`, paddingEnd: (position + 1) % columns && space(1) }}
            >
              <Words isEnd={position % 2 === 1} isSpoken={!isSecretName(cell.value ?? '')}>
                {fieldValue(couponItem(cell), data)}
              </Words>
            </View>
          ))}
        </View>
      }
    />
  )
}

const styles = StyleSheet.create({
  cells: { flexGrow: 1, flexDirection: 'row', flexWrap: 'wrap', alignContent: 'space-between' },
})
