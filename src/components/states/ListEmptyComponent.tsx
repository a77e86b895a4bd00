import type { StyleProp, ViewStyle } from 'react-native'
import { resolveMenuIcon } from '@/assets/resolveIcon'
import { useText } from '@/localisation/strings'
import { ImageTextButton } from '../buttons/ImageTextButton'
import { ConfiguredIcon } from '../pictures/ConfiguredIcon'
import { Message } from './Message'
import { useTheme } from '../theme'

type ListEmptyProps = {
  /** "common.noDataFound" by default. */
  message?: string
  /** "common.noRecordFoundMsg" by default. */
  descriptions?: string
  /** The name of the list's service. With it, a button invites the user to try the service. */
  module?: string
  onPress?: () => void
  /** A key, or the address of a picture. */
  iconName?: string
  isHideEmptyMsg?: boolean
  isHideEmptyIcon?: boolean
  /** The test label of the message. */
  titleLabel?: string
  style?: StyleProp<ViewStyle>
}

/** Shown in a list without rows. */
export function ListEmptyComponent(props: ListEmptyProps) {
  const { module, onPress, iconName = 'ic_empty_view', isHideEmptyMsg, isHideEmptyIcon, titleLabel, style } = props
  const { size } = useTheme()
  const text = useText()
  const { message = text('common.noDataFound'), descriptions = text('common.noRecordFoundMsg') } = props
  const side = size(55)
  return (
    <Message
      picture={!isHideEmptyIcon && <ConfiguredIcon icon={resolveMenuIcon(iconName)} width={side} height={side} />}
      background="surfaceMuted"
      title={isHideEmptyMsg ? undefined : message}
      description={descriptions}
      titleLabel={titleLabel}
      style={style}
    >
      {!!module && (
        <ImageTextButton
          name={text('common.emptyListLinkMessage', { module })}
          kind="caption"
          weight="semibold"
          onPress={() => onPress?.()}
          testLabel="btnEmptyMsg"
          nameLabel="tvEmptyListMsg"
        />
      )}
    </Message>
  )
}

/** Lets a list fill its parent, with the message in the middle if it is empty. */
export const contentContainerStyle = (list?: readonly unknown[]): ViewStyle => ({
  flexGrow: 1,
  justifyContent: list?.length ? undefined : 'center',
})
