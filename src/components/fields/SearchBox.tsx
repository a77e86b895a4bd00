import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { StyleProp, TextInputInstance, ViewStyle } from 'react-native'
import { images } from '@/assets/images'
import { useText } from '@/localisation/strings'
import { ImageTextButton } from '../buttons/ImageTextButton'
import { Input } from './Input'
import { Picture } from '../pictures/Picture'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'

const makeStyles = ({ uiColors, radius, space, touch }: Theme) =>
  StyleSheet.create({
    box: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      height: touch,
      marginHorizontal: space(2),
      paddingStart: space(2),
      gap: space(1),
      borderRadius: radius.field,
      backgroundColor: uiColors.background,
    },
    // As high as the box, since tall letters would be cut off otherwise.
    input: { flex: 1, alignSelf: 'stretch' },
    cancel: { paddingHorizontal: space(2) },
  })

export type SearchBoxProps = {
  /** The text so far, after every change. */
  onSearchText?: (text: string) => void
  /** The Return key. */
  onSubmit?: () => void
  /** The text in the box, if the screen stores it. */
  searchText?: string
  /** Stands in the empty box; "common.searchHere" by default. */
  searchHint?: string
  autoFocus?: boolean
  /** Shows a button that clears the text. */
  isClear?: boolean
  /** Without it there is no button "Cancel". */
  onCancel?: () => void
  hasIcon: boolean
  testLabel?: string
  style?: StyleProp<ViewStyle>
}

/** A search box. Its default style is for a header. */
export function SearchBox(props: SearchBoxProps) {
  const { onSearchText, onSubmit, searchHint, autoFocus, isClear, onCancel, hasIcon, testLabel = 'tiSearch' } = props
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const input = useRef<TextInputInstance>(null)
  const [own, setTyped] = useState('')
  // The screen stores the text without blanks at the ends, but the user needs a blank to begin the next word.
  const typed = props.searchText === undefined || props.searchText === own.trim() ? own : props.searchText
  const label = text('common.searchHere')

  const change = (words: string) => {
    setTyped(words)
    // Phones add a blank after a word that they have completed.
    onSearchText?.(words.trim())
  }

  return (
    <View style={[styles.box, props.style]}>
      {hasIcon && (
        <Picture
          source={images.SEARCH_ICON}
          width={icon.row}
          height={icon.row}
          tint={uiColors.accentText}
          testLabel="itbSearchIcon"
        />
      )}
      <Input
        ref={input}
        label={label}
        placeholder={searchHint ?? label}
        value={typed}
        onChangeText={change}
        onSubmitEditing={onSubmit}
        autoFocus={autoFocus}
        returnKeyType="search"
        testLabel={testLabel}
        style={styles.input}
      />
      {isClear && typed !== '' && (
        <ImageTextButton
          label={text('passbook.clear')}
          icon="IC_CLOSE_BORDER"
          onPress={() => {
            change('')
            input.current?.focus()
          }}
          testLabel="itbClearIcon"
        />
      )}
      {onCancel && (
        <ImageTextButton
          name={text('common.cancel')}
          onPress={() => {
            change('')
            onCancel()
          }}
          style={styles.cancel}
          testLabel="itbSearchCancel"
        />
      )}
    </View>
  )
}
