import { StyleSheet, View } from 'react-native'
import { compose } from '@/assets/drawing'
import { messages } from '@/assets/drawings/messages'
import type { ImageKey } from '@/assets/images'
import { images } from '@/assets/images'
import { resolveIcon } from '@/assets/resolveIcon'
import type { SvgKey } from '@/assets/svgs'
import { useText } from '@/localisation/strings'
import { isRightToLeft } from '@/platform/screen/direction'
import { Svg } from '@/platform/views/svg'
import { ConfiguredIcon } from '../pictures/ConfiguredIcon'
import { Picture } from '../pictures/Picture'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

const makeStyles = ({ uiColors, size, space }: Theme) =>
  StyleSheet.create({
    mirrored: { transform: [{ scaleX: -1 }] },
    back: { flexDirection: 'row', alignItems: 'center' },
    menu: { flexDirection: 'row', alignItems: 'center', gap: space(2), paddingHorizontal: space(2) },
    search: { alignItems: 'center' },
    count: {
      minWidth: size(20),
      height: size(20),
      paddingHorizontal: size(6),
      borderRadius: size(10),
      backgroundColor: uiColors.white,
      alignItems: 'center',
      justifyContent: 'center',
    },
  })

export function BackButton({ onPress }: { onPress: () => void }) {
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  return (
    <TouchableButton label={text('lbl.back')} onPress={onPress} style={styles.back} testLabel="itbLeftArrow">
      <View style={isRightToLeft() && styles.mirrored}>
        <Svg text={compose(messages.back, { a: uiColors.white })} width={icon.bar} height={icon.bar} />
      </View>
      <TextView isWording weight="bold" color="white" testLabel="itbBack">
        {text('lbl.back')}
      </TextView>
    </TouchableButton>
  )
}

export function SearchButton({ onPress, isOpen }: { onPress: () => void; isOpen: boolean }) {
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  return (
    <TouchableButton
      label={text('common.searchHere')}
      aria-expanded={isOpen}
      onPress={onPress}
      style={styles.search}
      testLabel="itbSearchMenu"
    >
      <Picture source={images.SEARCH_ICON} width={icon.bar} height={icon.bar} tint={uiColors.white} />
    </TouchableButton>
  )
}

export type MenuButtonProps = {
  /** Shown if there is no icon; otherwise, only for screen readers. */
  rightMenu: string
  rightIcon?: ImageKey | SvgKey
  /** Shown before the icon, such as how many filters are set. */
  rightCount?: number
  onRightMenuPress: () => void
  rightTestLabel?: string
}

export function MenuButton(props: MenuButtonProps) {
  const { rightMenu, rightIcon, rightCount = 0, onRightMenuPress } = props
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  return (
    <TouchableButton
      label={rightCount > 0 ? `${rightMenu} ${rightCount}` : rightMenu}
      onPress={onRightMenuPress}
      style={styles.menu}
      testLabel={props.rightTestLabel ?? 'itbRightMenuWithoutSearch'}
    >
      {rightCount > 0 && (
        <View style={styles.count}>
          <TextView kind="caption" weight="bold" color="accentBackground" testLabel="tvFilterCount">
            {rightCount}
          </TextView>
        </View>
      )}
      {rightIcon ? (
        <ConfiguredIcon
          icon={resolveIcon(rightIcon)}
          width={icon.row}
          height={icon.row}
          tint={uiColors.white}
          isWhiteColor
        />
      ) : (
        <TextView isWording weight="bold" color="white">
          {rightMenu}
        </TextView>
      )}
    </TouchableButton>
  )
}
