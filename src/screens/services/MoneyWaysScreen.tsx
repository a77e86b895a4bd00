import { Fragment } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import type { SvgKey } from '@/assets/svgs'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { getCardStyle } from '@/components/layout/CardView'
import { SafeView } from '@/components/layout/SafeView'
import { Separator } from '@/components/layout/Separator'
import { SvgIcon } from '@/components/pictures/SvgIcon'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ensureContrast } from '@/core/theme/contrast'
import { useText } from '@/localisation/strings'
import type { TranslationKey } from '@/localisation/strings'
import { navigate } from '@/navigation/navigator'
import { showToast } from '@/navigation/overlays/toast'
import { flavour } from '@/platform/app/build'
import { AppCache } from '@/store/preferences'
import { waysToLoad, waysToSend } from './moneyWays'
import type { MoneyWay } from './moneyWays'

const makeStyles = (theme: Theme) => {
  const { uiColors, size, space } = theme
  return StyleSheet.create({
    page: { padding: space(4), gap: space(1) },
    way: { ...getCardStyle(theme), alignItems: 'center', gap: space(2) },
    words: { textAlign: 'center' },
    divider: { justifyContent: 'center' },
    line: { position: 'absolute', start: 0, end: 0 },
    badge: {
      alignSelf: 'center',
      padding: space(1),
      borderWidth: size(8),
      borderColor: uiColors.background,
      borderRadius: size(60),
      backgroundColor: uiColors.surfaceMuted,
    },
  })
}

type Props = {
  title: TranslationKey
  caption: TranslationKey
  badge: SvgKey
  ways: readonly MoneyWay[]
  /** For tests, by the position of the way. */
  labels: readonly Readonly<Record<'button' | 'caption' | 'name', string>>[]
}

function MoneyWays({ title, caption, badge, ways, labels }: Props) {
  const { colors, uiColors, size } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const tints = [colors.lightbluetextColor, colors.lightorangetextColor]
  const open = ({ page_id }: MoneyWay) =>
    page_id ? navigate('FormScreenNew', { page_id }) : showToast(text('common.temporaryUnavailable'))
  return (
    <SafeView>
      <CustomToolbar title={text(title)} isBack />
      {ways.length === 0 ? (
        <ListEmptyComponent descriptions="" />
      ) : (
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
          {ways.map((way, index) => (
            <Fragment key={way.label}>
              {index > 0 && (
                <View style={styles.divider}>
                  <Separator style={styles.line} />
                  <View style={styles.badge}>
                    <SvgIcon name={badge} width={size(30)} height={size(30)} />
                  </View>
                </View>
              )}
              <TouchableButton
                label={text(way.label)}
                onPress={() => open(way)}
                style={styles.way}
                testLabel={labels[index]?.button}
              >
                <TextView isWording kind="caption" color="textMuted" testLabel={labels[index]?.caption}>
                  {text(caption)}
                </TextView>
                <SvgIcon name={way.icon} width={size(70)} height={size(70)} />
                <TextView
                  isWording
                  weight="semibold"
                  style={[styles.words, { color: ensureContrast(tints[index] ?? uiColors.text, uiColors.card) }]}
                  testLabel={labels[index]?.name}
                >
                  {text(way.label)}
                </TextView>
              </TouchableButton>
            </Fragment>
          ))}
        </ScrollView>
      )}
    </SafeView>
  )
}

/** Lets the user choose how to send money. */
export const SendMoney = () => (
  <MoneyWays
    title="sendMoney.sendmoneyLabel"
    caption="common.to"
    badge="moon-send-compound-path"
    ways={waysToSend(flavour, AppCache.get('Key_Agent_UserCategory'))}
    labels={[
      { button: 'btnFirstModule', caption: 'tvSendMoneyTo', name: 'tvFirstModule' },
      { button: 'btnSecondModule', caption: 'tvSendMoneyTo', name: 'tvSecondModule' },
    ]}
  />
)

/** Lets the user choose from where to load money. */
export const LoadMoney = () => (
  <MoneyWays
    title="loadMoney.loadMoneyLabel"
    caption="passbook.from"
    badge="moon-load-compound-path"
    ways={waysToLoad}
    labels={[
      { button: 'btnTemproryUnavailable', caption: 'tvLoadMoneyFrom', name: 'tvLinkedBankAcc' },
      { button: 'btnTemp', caption: 'tvLoadMoneyOtherWalletFrom', name: 'tvOtherWallet' },
    ]}
  />
)
