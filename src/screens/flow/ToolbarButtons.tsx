import { StyleSheet, View } from 'react-native'
import { resolveIcon } from '@/assets/resolveIcon'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { FlowStep, ToolbarButton } from '@/banking/flow/layout'
import type { RuleAction } from '@/banking/flow/rules'
import { useText } from '@/localisation/strings'
import { chooseFromMenu } from '@/navigation/overlays/actionSheet'
import { openScreen } from './ruleActions'

const makeStyles = ({ size, space }: Theme) =>
  StyleSheet.create({
    /** Leaves space for the back button. */
    row: { flexDirection: 'row', alignItems: 'center', gap: space(1), paddingEnd: space(1), maxWidth: size(195) },
    /** Long texts wrap. Without the padding, two of them would read like one. */
    text: { flexShrink: 1, paddingHorizontal: space(1) },
  })

type Entry = ToolbarButton & Readonly<{ label: string; screen_name: string }>

async function openMenu(buttons: readonly ToolbarButton[]) {
  const entries = buttons.filter((one): one is Entry => !!one.label && one.screen_name !== undefined)
  const index = await chooseFromMenu({ actions: entries.map(({ icon = '', label }) => ({ icon, text: label })) })
  const chosen = index === undefined ? undefined : entries[index]
  if (chosen?.redirect) openScreen(chosen.screen_name)
}

type Props = { step: FlowStep; onPress: (action: RuleAction) => void }

/** One or two buttons run their actions. More of them become a menu, whose entries open screens. */
export function ToolbarButtons({ step: { toolbarButtons }, onPress }: Props) {
  const { icon: sizes } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const { enabled, buttons = [] } = toolbarButtons ?? {}
  if (!enabled || buttons.length === 0) return null
  if (buttons.length > 2) {
    return (
      <ImageTextButton
        icon="VERTICAL_MENU"
        iconSize={sizes.bar}
        color="white"
        label={text('invite.more')}
        onPress={() => void openMenu(buttons)}
      />
    )
  }
  return (
    <View style={styles.row}>
      {buttons.map(({ icon, label, ...action }, index) => {
        if (icon === undefined || label === undefined) return null
        const picture = resolveIcon(icon)
        if (!picture && !label) return null
        return (
          <ImageTextButton
            key={index}
            {...(picture ? { icon: picture, label: label || text('invite.more') } : { name: label })}
            iconSize={sizes.bar}
            weight="bold"
            color="white"
            onPress={() => onPress(action)}
            style={picture ? undefined : styles.text}
          />
        )
      })}
    </View>
  )
}
