import { StyleSheet, View } from 'react-native'
import { resolveIcon } from '@/assets/resolveIcon'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { plainWords } from '@/core/text/markup'
import { ensureContrast } from '@/core/theme/contrast'
import type { ReportLayout } from '@/banking/report/layout'
import { getTitle } from '@/localisation/localised'
import { openRoute } from '@/navigation/navigator'

const makeStyles = ({ uiColors, size, space }: Theme) =>
  StyleSheet.create({
    /** Ends where the page's content ends. */
    button: { justifyContent: 'center', borderRadius: size(20), marginEnd: space(2) },
    pill: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: size(30),
      gap: space(1),
      paddingHorizontal: space(2),
      borderRadius: size(20),
      borderWidth: 1,
      borderColor: uiColors.white,
      backgroundColor: uiColors.accentBackground,
    },
  })

/** Links in the toolbar of a list, such as the one to its map. */
export function HeaderLinks({ links }: Pick<ReportLayout, 'links'>) {
  const { icon: iconSize, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  return links.map(({ label, icon, screenName, backgroundColor }, index) => (
    <TouchableButton
      key={index}
      label={plainWords(getTitle(label))}
      onPress={() => openRoute(screenName)}
      style={styles.button}
    >
      <View
        style={[
          styles.pill,
          backgroundColor !== undefined && { backgroundColor: ensureContrast(backgroundColor, uiColors.white) },
        ]}
      >
        <ConfiguredIcon
          icon={resolveIcon(icon)}
          width={iconSize.row}
          height={iconSize.row}
          tint={uiColors.white}
          isWhiteColor
        />
        <TextView isWording kind="caption" weight="bold" color="white">
          {getTitle(label)}
        </TextView>
      </View>
    </TouchableButton>
  ))
}
