import { useEffect } from 'react'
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
  /** Changes when a call has used the PINs, which clears them. */
  pinUses: number
}

/** A step that fills the screen, or is a sheet over the screen below. */
export function StepView({ form, title, step, service, pinUses }: Props) {
  const { uiColors } = useTheme()
  // On each visit, and after each call that has used the PIN, the user has to type it again. An OTP may be a new one.
  useEffect(() => form.clearSecrets(), [form, pinUses])
  const { isModalScreen, modalHeight, isBackgroundImage = false, image, hideHeader, hideBackButton, page } = step
  if (isModalScreen) {
    return (
      <StepSheet title={title} height={modalHeight} image={image} onClose={service.back}>
        <FormComponent form={form} isPart />
      </StepSheet>
    )
  }
  return (
    // Without a colour, the screen below is visible between the fields until the picture has loaded.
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
