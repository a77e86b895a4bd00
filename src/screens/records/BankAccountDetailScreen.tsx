import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { SafeView } from '@/components/layout/SafeView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { Configuration } from '@/core/constants'
import { fillPage } from '@/banking/payment/fillPage'
import { useText } from '@/localisation/strings'
import { navigate } from '@/navigation/navigator'
import { useParams } from '@/navigation/params'
import { FormComponent } from '@/widgets/form/FormComponent'
import { useForm, usePage } from '@/widgets/form/useForm'

const makeStyles = ({ uiColors, space, touch }: Theme) =>
  StyleSheet.create({
    actions: { padding: space(4), gap: space(3) },
    list: {
      alignSelf: 'center',
      justifyContent: 'center',
      borderRadius: touch / 2,
      backgroundColor: uiColors.accentBackground,
    },
    row: { flexDirection: 'row', gap: space(2) },
    button: { flex: 1 },
  })

/** Automatic tests find a field by its name, which isn't that of its value. */
const field = (name: string, responseBindFrom: string, label: string) => ({
  row: [{ input_type: 'text', options: { name, responseBindFrom, label, isDisabled: true } }],
})

/** The app defines this page itself, since the bank configures none for it. */
const layout = {
  page_field_configuration: [
    field('SBankName', 'bankName', 'bank.bankName'),
    field('BankAccount', 'account', 'bank.bankAccount'),
    field('TinNumber', 'tinNo', 'bank.tinNumber'),
    field('NickName', 'name', 'bank.nickName'),
  ],
}

const pay = (page_id: string) => () => navigate('FormScreenNew', { page_id })

/** A linked account, with buttons for its payments, cash in and cash out. */
export function BankAccountDetailScreen() {
  const { responseBindFromObject, response = responseBindFromObject } = useParams('BankAccountDetailScreen')
  const configured = usePage(layout)
  const form = useForm(
    useMemo(() => fillPage(configured, { responseBindFromObject: response }), [configured, response]),
    {},
  )
  const styles = useStyles(makeStyles)
  const text = useText()
  return (
    <SafeView>
      <CustomToolbar title={text('bank.bankAccount')} isBack />
      <FormComponent form={form} />
      <View style={styles.actions}>
        <ImageTextButton
          label={text('dashboard.recentTransaction')}
          icon="IC_LIST"
          color="white"
          onPress={() => navigate('PassbookScreen', { page_id: Configuration.passbook.bank })}
          testLabel="itbList"
          style={styles.list}
        />
        <View style={styles.row}>
          <Button
            title={text('bank.cashIn')}
            variant="border"
            isRound
            onPress={pay(Configuration.CashIn)}
            testLabel="btnCashIn"
            style={styles.button}
          />
          <Button
            title={text('bank.cashOut')}
            variant="border"
            isRound
            onPress={pay(Configuration.CashOut)}
            testLabel="btnCashOut"
            style={styles.button}
          />
        </View>
      </View>
    </SafeView>
  )
}
