import { Fragment } from 'react'
import { StyleSheet, View } from 'react-native'
import { resolveMenuIcon } from '@/assets/resolveIcon'
import { isEmpty } from '@/core/values/validators'
import { useText } from '@/localisation/strings'
import { ConfiguredIcon } from '../pictures/ConfiguredIcon'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useTheme } from '../theme'
import { Centre } from './Frames'
import type { OverlayViewProps } from './OverlayView'
import { usePanelStyle } from './panel'

export function ActionSheet({ shows, close }: OverlayViewProps<'actions'>) {
  const { title, titleStyle, cancelable = false, actions } = shows
  const { icon, uiColors, size, space } = useTheme()
  const text = useText()
  return (
    <Centre aria-label={title}>
      {cancelable && (
        <TouchableButton
          label={text('common.cancel')}
          tabIndex={-1}
          onPress={() => close()}
          style={StyleSheet.absoluteFill}
        />
      )}
      {/* Touches beside the actions reach the button behind. */}
      <View pointerEvents="box-none" style={[usePanelStyle(), { padding: space(2) }]}>
        {!isEmpty(title) && (
          <View pointerEvents="none" style={{ paddingVertical: space(2) }}>
            <TextView
              isWording
              role="heading"
              kind="heading"
              weight="bold"
              color="accentText"
              style={[centred, titleStyle]}
              testLabel="tvTitleDialog"
            >
              {title}
            </TextView>
          </View>
        )}
        {actions.map((action, index) => (
          <Fragment key={index}>
            {index > 0 && <View style={{ height: 1, backgroundColor: uiColors.divider }} />}
            <TouchableButton
              label={action.text}
              type="TouchableOpacity"
              onPress={() => close(index)}
              style={{
                flexDirection: 'row',
                justifyContent: 'flex-start',
                alignItems: 'center',
                gap: space(2),
                minHeight: size(50),
                paddingHorizontal: space(2),
              }}
            >
              <ConfiguredIcon
                icon={resolveMenuIcon(action.icon)}
                width={icon.row}
                height={icon.row}
                tint={uiColors.accent}
              />
              <TextView isWording style={{ flexShrink: 1 }}>
                {action.text}
              </TextView>
            </TouchableButton>
          </Fragment>
        ))}
      </View>
    </Centre>
  )
}

const centred = { textAlign: 'center' } as const
