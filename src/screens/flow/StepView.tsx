import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { SafeView } from '@/components/layout/SafeView'
import { Picture } from '@/components/pictures/Picture'
import { useTheme } from '@/components/theme'
import type { FlowStep } from '@/banking/flow/layout'
import type { Form } from '@/forms/open/createForm'
import { FormComponent } from '@/widgets/form/FormComponent'
import type { Service } from './createService'
import { StepSheet } from './StepSheet'
import { ToolbarButtons } from './ToolbarButtons'

type Props = {
  form: Form
  title: string
  step: FlowStep
  service: Service
  /** How many calls have used up the PINs. */
  spent: number
}

/** A step that fills the screen, or lies over the one below. */
export function StepView({ form, title, step, service, spent }: Props) {
  const { uiColors } = useTheme()
  const forgetPins = useEffectEvent(() => {
    const typed = step.pins.flatMap((name) => form.find(name) ?? []).filter((pin) => pin.isUserValue())
    form.reset(step.pins)
    // The bank may not call them required, and one press would pay again.
    typed.forEach((pin) => pin.patch({ required: true }))
  })
  // Whoever comes to the step once more agrees anew, also after a call that has used up the PIN.
  useEffect(() => forgetPins(), [spent])
  const { isModalScreen, modalHeight, isBackgroundImage = false, image, hideHeader, hideBackButton, page } = step
  if (isModalScreen) {
    return (
      <StepSheet title={title} height={modalHeight} image={image} onClose={service.back}>
        <FormComponent form={form} isPart />
      </StepSheet>
    )
  }
  return (
    // Until its picture has come, the screen below would show between the fields.
    <View style={{ flex: 1, backgroundColor: uiColors.background }}>
      {isBackgroundImage && image !== undefined && (
        <View style={StyleSheet.absoluteFill}>
          <Picture source={image} width="100%" height="100%" fit="cover" />
        </View>
      )}
      <SafeView hideStatusBar={isBackgroundImage} style={isBackgroundImage && { backgroundColor: 'transparent' }}>
        {!hideHeader && (
          <CustomToolbar
            title={title}
            description={page.page_description}
            isBack={!hideBackButton}
            onBackPress={service.back}
            isCorner={!isBackgroundImage}
            rightMenuRenderChilds={<ToolbarButtons step={step} onPress={service.press} />}
          />
        )}
        <FormComponent form={form} />
      </SafeView>
    </View>
  )
}
