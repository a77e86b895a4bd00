import { StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import type { Icon } from '@/assets/resolveIcon'
import type { SvgKey } from '@/assets/svgs'
import { Button } from '@/components/buttons/Button'
import type { Capture } from '@/components/layout/CaptureRegion'
import { usePaper, useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { downloadChoices, exportColumns, receiptActions } from '@/banking/receipt/receiptActions'
import type {
  CardAction,
  FileKind,
  ReceiptAction,
  ReceiptHandlers,
  ReceiptKind,
} from '@/banking/receipt/receiptActions'
import type { Utilities } from '@/forms/options/receiptOptions'
import type { TranslationKey } from '@/localisation/strings'
import { useText } from '@/localisation/strings'
import { chooseFromMenu } from '@/navigation/overlays/actionSheet'
import { deliver } from '@/navigation/phone/deliver'
import { forCustomer } from '@/platform/app/build'
import { ActionCard } from './ActionCard'
import { makeFile } from './saveReceipt'

const looks: Readonly<Record<CardAction, { text: TranslationKey; icon: Icon }>> = {
  print: { text: 'common.utility.Print', icon: { image: 'IC_PRINT' } },
  share: { text: 'common.utility.Share', icon: { svg: forCustomer('ic_share_ca', 'ic_share_pa') } },
  download: { text: 'common.utility.Download', icon: { svg: forCustomer('ic_download_ca', 'ic_download_pa') } },
  schedule: { text: 'common.utility.Schedule', icon: { image: 'IC_SCHEDULE' } },
  favourite: { text: 'common.utility.Favourite', icon: { image: 'IC_FAVORITE' } },
  refund: { text: 'common.utility.Refund', icon: { svg: forCustomer('ic_refund_ca', 'ic_refund_pa') } },
}
const hasCard = (action: ReceiptAction): action is CardAction => Object.hasOwn(looks, action)
/** In place of the button that adds the payment to the favourites. */
const added = { text: 'common.utility.isFavourite', icon: { image: 'IC_CHECKMARK' } } as const
const icons: Readonly<Record<FileKind, SvgKey>> = { csv: 'moon-bill-payment', pdf: 'ic_summary', image: 'ic_gallery' }

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    bar: { paddingVertical: space(2), paddingHorizontal: space(4) },
    cards: { flexDirection: 'row', justifyContent: 'center', alignItems: 'flex-start', gap: space(1) },
  })

type Props = ReceiptKind & {
  /** The actions that the bank's page configures. */
  utilities: Utilities | undefined
  /** Takes the picture to print, share or save. */
  capture: Capture
  /** The first part of a saved file's name. */
  prefix?: string
  /** The records for a table. */
  rows?: readonly unknown[]
  /** The picture doesn't contain all rows, so a table is used instead where possible. */
  isLong?: boolean
  /** Actions such as refund are visible only with a handler. */
  handlers?: ReceiptHandlers
  /** The user has added the payment to the favourites. */
  isFavourite?: boolean
  style?: StyleProp<ViewStyle>
}

/** The buttons for printing, sharing and other actions of a receipt or a report. */
export function ReceiptActionBar(props: Props) {
  const { utilities = {}, capture, prefix = 'Receipt', rows = [], isLong = false, handlers = {}, style } = props
  const theme = usePaper()
  const styles = useStyles(makeStyles)
  const text = useText()

  const source = { capture, prefix, columns: exportColumns(utilities), rows, isLong, theme }
  async function download() {
    const choices = downloadChoices(utilities)
    const actions = choices.map((choice) => ({ icon: icons[choice.kind], text: choice.text }))
    const title = text('common.utility.Download')
    const index = choices.length > 1 ? await chooseFromMenu({ title, actions }) : 0
    const chosen = index === undefined ? undefined : choices[index]
    if (!chosen) return
    const save = (savedRows = rows) => void deliver(makeFile[chosen.kind]({ ...source, rows: savedRows }), 'download')
    if (handlers.download) handlers.download(save, chosen.kind)
    else save()
  }
  const defaultActions: Partial<Record<CardAction, () => void>> = {
    print: () => void deliver(makeFile.print(source), 'print'),
    share: () => void deliver(makeFile.share(source), 'share'),
    download: () => void download(),
  }

  const actions = receiptActions(utilities, props)
  const cards = actions.filter(hasCard).flatMap((action) => {
    const defaultAction = defaultActions[action] ?? (() => {})
    const handler = (action !== 'download' && handlers[action]) || defaultActions[action]
    return handler ? { action, run: () => handler(defaultAction) } : []
  })
  const [only] = cards
  if (!only) return null
  if (actions.length === 1 && only.action === 'share') {
    return (
      <View style={[styles.bar, style]}>
        <Button title={text('invite.share')} onPress={only.run} testLabel="btnShareReceipt" />
      </View>
    )
  }
  const { position = 'bottom' } = utilities
  if (position !== 'bottom') return null
  return (
    <View style={[styles.bar, styles.cards, style]}>
      {cards.map(({ action, run }) =>
        action === 'favourite' && props.isFavourite ? (
          <ActionCard key={action} name={text(added.text)} icon={added.icon} />
        ) : (
          <ActionCard key={action} name={text(looks[action].text)} icon={looks[action].icon} onPress={run} />
        ),
      )}
    </View>
  )
}
