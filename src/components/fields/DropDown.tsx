import { useRef } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { closedText, isChosen } from '@/forms/page/choices'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import type { ListStatus } from '@/forms/page/types'
import { useText } from '@/localisation/strings'
import type { PickOptions } from '@/navigation/overlays/overlayKinds'
import { pick } from '@/navigation/overlays/pick'
import { spokenValue } from '@/platform/screen/spokenValue'
import { ListArrow } from '../choices/marks'
import { PickLine } from '../choices/PickLine'
import { useFieldBox } from './fieldBox'
import { FieldFrame, spokenLabel, spokenState } from './FieldFrame'
import type { FieldFrameProps } from './FieldFrame'
import { FieldError } from './FieldError'
import { RetryButton } from '../buttons/RetryButton'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useTheme } from '../theme'
import { Spinner } from '../states/Spinner'

type Props = FieldFrameProps &
  Pick<PickOptions, 'items' | 'chosen' | 'searchable' | 'searchHint' | 'searchKeys' | 'card'> & {
    onPick: (item: ChoiceItem) => void
    /** Creates the items when the list opens. If it gives nothing, the list doesn't open. */
    getItems?: () => readonly ChoiceItem[] | undefined
    /** The loading status of a list from the bank. */
    status?: ListStatus
    onRetry?: () => void
    /** "common.pleaseSelect" by default. */
    placeHolder?: string
    isDisabled?: boolean
    isBorderless?: boolean
    /** With a title, the list opens as a sheet instead of beside the field. */
    sheetTitle?: string
    /** Draws a row with the label inside instead of a box. */
    isLine?: boolean
    /** Clears the choice; only for a row. */
    onClear?: () => void
  }

/** Shows the chosen item. The list isn't rendered until it opens. */
export function DropDown(props: Props) {
  const {
    items,
    chosen,
    onPick,
    getItems,
    status,
    onRetry,
    searchable,
    searchHint,
    searchKeys,
    card,
    sheetTitle,
    onClear,
    ...rest
  } = props
  const { placeHolder, isDisabled = false, isBorderless, isLine = false, ...frame } = rest
  const text = useText()
  const { space } = useTheme()
  const place = useRef<ComponentRef<typeof View>>(null)

  const isLoading = status === 'loading'
  const hasChoice = isChosen(chosen)
  /** If the list couldn't be loaded, a button below the chosen item tries again. Without a choice, the field does so. */
  const asksBelow = status === 'failed' && hasChoice && !isDisabled
  const hasFailed = status === 'failed' && !hasChoice && !isDisabled
  const isShut = isDisabled || (items.length === 0 && !isLoading && !hasFailed)
  const error = asksBelow ? undefined : hasFailed ? text('error.message.serverError2') : frame.error
  const hint = status === 'ready' && items.length === 0 ? text('common.noRecordsFound') : placeHolder
  const shown = hasChoice ? closedText(chosen) : (hint ?? text('common.pleaseSelect'))

  const words = (
    <TextView
      isPlain
      weight={hasChoice || hasFailed ? 'semibold' : 'regular'}
      color={isShut ? 'textDisabled' : hasFailed || isLine ? 'accentText' : hasChoice ? 'text' : 'textMuted'}
      style={!isLine && [styles.fill, { marginVertical: space(1) }]}
      testLabel="tvSelectedItem"
    >
      {hasFailed ? text('common.tryAgain') : shown}
    </TextView>
  )
  const box = useFieldBox({ error, isDisabled: isShut, isBorderless })
  const openBox = useFieldBox({ isFocused: true })

  async function open() {
    const offered = getItems ? getItems() : items
    if (!offered) return
    const openField = (
      <View style={[openBox, styles.fill]}>
        {words}
        <ListArrow isOpen />
      </View>
    )
    const where =
      sheetTitle === undefined
        ? { title: frame.label ?? '', anchor: place.current, openField: !isLine && openField }
        : { title: sheetTitle }
    const item = await pick({ items: offered, chosen, searchable, searchHint, searchKeys, card, ...where })
    if (item) onPick(item)
  }

  const button = {
    ref: place,
    role: 'combobox', // also for the retry, since another role would lose the focus
    label: hasFailed ? `${spokenLabel({ ...frame, error })}, ${text('common.tryAgain')}` : spokenLabel(frame),
    ...spokenState({ ...frame, error }),
    ...spokenValue(shown),
    'aria-expanded': false,
    disabled: isShut || isLoading,
    onPress: hasFailed ? onRetry : () => void open(),
    testLabel: 'btnSelectedItem',
  } as const
  const spinner = isLoading && <Spinner />
  const retry = asksBelow && (
    <>
      <FieldError>{text('error.message.serverError2')}</FieldError>
      <RetryButton onPress={onRetry!} />
    </>
  )
  if (isLine) {
    return (
      <FieldFrame error={error} style={frame.style}>
        <PickLine
          {...button}
          title={frame.label}
          isRequired={frame.isRequired}
          onClear={hasChoice && !isShut ? onClear : undefined}
        >
          {(hasChoice || hasFailed) && words}
          {spinner}
        </PickLine>
        {retry}
      </FieldFrame>
    )
  }
  return (
    <FieldFrame {...frame} error={error}>
      <TouchableButton {...button} style={box}>
        {words}
        {spinner || (!hasFailed && <ListArrow />)}
      </TouchableButton>
      {retry}
    </FieldFrame>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
