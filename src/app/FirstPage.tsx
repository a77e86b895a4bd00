import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useTheme } from '../components/theme'
import { asText } from '../core/convert'
import { getValueUsingKey } from '../core/paths'
import { useText } from '../localisation/strings'
import type { ApiResponse } from '../network/types'
import { getUserType } from '../store/bindings'
import { useAnswer } from '../store/useAnswer'
import { Mark } from './Mark'
import { Waiting } from './Waiting'

/** Greets the user with what the bank says of itself, or offers another try. */
export function FirstPage() {
  const languages = useAnswer('GET_LANGUAGES')
  const settings = useAnswer('GET_SITE_SETTING', { userType: getUserType() })

  const answers = [languages, settings]
  const failed = answers.filter(({ status }) => status === 'failed')
  if (answers.some(({ status }) => status === 'loading')) return <Waiting />
  if (failed.length > 0) return <Failure onRetry={() => failed.forEach(({ reload }) => reload())} />

  const currencies = recordsAt('data.siteSetting.currencyList', settings.answer)
  return (
    <Greeting
      languages={recordsAt('data.language', languages.answer).map(({ name }) => asText(name))}
      currency={asText(currencies.find(({ isDefault }) => asText(isDefault) === '1')?.currencyCode ?? '')}
    />
  )
}

function recordsAt(path: string, answer?: ApiResponse) {
  const list = getValueUsingKey(path, answer)
  return Array.isArray(list) ? (list as Record<string, unknown>[]) : []
}

function Page({ children }: { children: ReactNode }) {
  const { colors, size } = useTheme()
  return (
    <View style={[styles.page, { padding: size(20), gap: size(20), backgroundColor: colors.background }]}>
      <Mark size={size(80)} color={colors.accent} />
      {children}
    </View>
  )
}

function Greeting({ languages, currency }: { languages: readonly string[]; currency: string }) {
  const { colors, size } = useTheme()
  const text = useText()
  const words = { fontSize: size(14), color: colors.listValue }
  return (
    <Page>
      <Text role="heading" style={[styles.bold, { fontSize: size(28), color: colors.listValue }]}>
        {text('lbl.welcomeBack')}
      </Text>
      <View style={[styles.row, { gap: size(10) }]}>
        {languages.map((name) => (
          <View key={name} style={[styles.chip, { padding: size(8), backgroundColor: colors.lightGrey }]}>
            <Text style={words}>{name}</Text>
          </View>
        ))}
      </View>
      <View style={[styles.coin, { width: size(40), height: size(40), borderColor: colors.accent }]}>
        <Text style={[styles.bold, words]}>{currency}</Text>
      </View>
    </Page>
  )
}

function Failure({ onRetry }: { onRetry: () => void }) {
  const { colors, size } = useTheme()
  const text = useText()
  return (
    <Page>
      <Text role="alert" style={[styles.bold, { fontSize: size(17), color: colors.listValue }]}>
        {text('error.message.serverError2')}
      </Text>
      <Pressable
        role="button"
        onPress={onRetry}
        style={[styles.button, { borderColor: colors.accent, minHeight: size(50), paddingHorizontal: size(30) }]}
      >
        <Text style={[styles.bold, { fontSize: size(14), color: colors.listValue }]}>{text('common.tryAgain')}</Text>
      </Pressable>
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  bold: { fontWeight: '700', textAlign: 'center' },
  chip: { borderRadius: 6, justifyContent: 'center' },
  coin: { borderWidth: 2, borderRadius: 999, alignItems: 'center', justifyContent: 'center' },
  button: { justifyContent: 'center', borderWidth: 2, borderRadius: 12 },
})
