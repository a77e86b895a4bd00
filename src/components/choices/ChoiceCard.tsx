import { StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { images } from '@/assets/images'
import { resolveIcon } from '@/assets/resolveIcon'
import { getAlignment } from '@/core/records/configured'
import { isEmpty } from '@/core/values/validators'
import { readOwn } from '@/core/values/objects'
import { choiceAmount, spokenChoice } from '@/forms/page/choiceLines'
import { choiceText } from '@/forms/page/choices'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { ConfiguredIcon } from '../pictures/ConfiguredIcon'
import { Picture } from '../pictures/Picture'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'
import { ChoiceText } from './ChoiceText'
import { RadioMark } from './marks'
import type { MarkState } from './marks'

const makeStyles = ({ uiColors, radius, shadow, size, space }: Theme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: size(55),
      padding: space(2),
      gap: space(2),
      borderWidth: 1,
      borderColor: uiColors.border,
      borderRadius: radius.card,
      backgroundColor: uiColors.card,
    },
    /** For cards that open something. */
    menu: { borderColor: 'transparent', boxShadow: shadow.card },
    chosen: { borderWidth: 2, borderColor: uiColors.accent, padding: space(2) - 1 },
    wrong: { borderWidth: 2, borderColor: uiColors.error, padding: space(2) - 1 },
    /** Stands on the page itself, with a line below. */
    voucher: {
      borderWidth: 0,
      borderBottomWidth: 1,
      borderBottomColor: uiColors.divider,
      borderRadius: 0,
      backgroundColor: uiColors.background,
    },
    voucherPicture: { borderWidth: 1, borderColor: uiColors.accent, borderRadius: radius.field, overflow: 'hidden' },
    disabled: { borderColor: 'transparent', backgroundColor: uiColors.disabled, boxShadow: 'none' },
  })

const VOUCHER = { width: 140, height: 80 }

/** The bank's names for pictures of the app. */
const pictures: Readonly<Record<string, keyof typeof images>> = {
  ic_scratchcard: 'IC_SCRATCH_CARD',
  ic_visa_card: 'IC_VISA_CARD',
  ic_visa_logo: 'IC_VISA_LOGO',
  ic_badge_exclamation: 'IC_BADGE_EXCLAMATION',
}

type Props = MarkState & {
  item: ChoiceItem
  role: 'radio' | 'button'
  onPress: () => void
  /** Entries of a menu have an arrow at their end, other choices a mark in front. */
  isMenu?: boolean
  isMarked?: boolean
  /** For menus: with a large picture and without an arrow. */
  isVoucher?: boolean
  labelAlignment?: string
  imageAlignment?: string
  testLabel?: string
  style?: StyleProp<ViewStyle>
}

/** One of several choices below each other, with its details. */
export function ChoiceCard({ item, role, onPress, isChosen = false, isDisabled, isWrong, ...look }: Props) {
  const {
    isMenu = role === 'button',
    isMarked = !isMenu,
    isVoucher = false,
    labelAlignment,
    imageAlignment = 'right',
    testLabel,
    style,
  } = look
  const { icon: sides, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  // The page can name a picture for its columns. The record may have another one of its own.
  const isNamed = !isEmpty(item.image0)
  const name = isNamed ? item.image0 : item.image
  const icon = resolveIcon(typeof name === 'string' ? (readOwn(pictures, name) ?? name) : undefined)
  const picture = icon && (
    <View style={isVoucher && styles.voucherPicture}>
      <ConfiguredIcon
        icon={icon}
        {...(isVoucher ? VOUCHER : { width: sides.tile, height: sides.tile })}
        testLabel={`itb${name}`}
      />
    </View>
  )
  const amount = choiceAmount(item)
  // A row in a sheet has a label of its own, so there its text has this one.
  const wordsLabel = `itb${choiceText(item)}`
  const isLeft = imageAlignment === 'left' || (isMenu && isNamed)
  const hasArrow = isMenu && !isVoucher
  return (
    <TouchableButton
      role={role}
      label={spokenChoice(item)}
      {...(role === 'radio' && { 'aria-checked': isChosen })}
      disabled={isDisabled}
      onPress={onPress}
      testLabel={testLabel ?? wordsLabel}
      style={[
        styles.card,
        role === 'button' && !isVoucher && styles.menu,
        isWrong && styles.wrong,
        isVoucher && !isChosen && !isDisabled && styles.voucher,
        isChosen && styles.chosen,
        isDisabled && styles.disabled,
        style,
      ]}
    >
      {isMarked && <RadioMark {...{ isChosen, isDisabled, isWrong }} />}
      {isLeft && picture}
      <ChoiceText
        item={item}
        weight="bold"
        color={isDisabled ? 'textDisabled' : isChosen ? 'accentText' : 'text'}
        hasSeparators={hasArrow}
        isTight={isVoucher}
        align={getAlignment({ align: labelAlignment, isText: true })}
        testLabel={testLabel && wordsLabel}
      />
      {amount !== '' && (
        <TextView weight="bold" color={isDisabled ? 'textDisabled' : 'accentText'} testLabel={`itb${amount}`}>
          {amount}
        </TextView>
      )}
      {!isLeft && picture}
      {hasArrow && (
        <Picture
          source={images.IC_RIGHT_ARROW}
          width={sides.row}
          height={sides.row}
          tint={uiColors.textMuted}
          isDirected
          testLabel="itbArrow"
        />
      )}
    </TouchableButton>
  )
}
