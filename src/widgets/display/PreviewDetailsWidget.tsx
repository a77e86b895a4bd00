import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { ListArrow } from '@/components/choices/marks'
import { getCardStyle } from '@/components/layout/CardView'
import { Separator } from '@/components/layout/Separator'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { isSecretName } from '@/core/log/redact'
import { plainWords } from '@/core/text/markup'
import { fieldValue } from '@/forms/records/fieldValue'
import type { PreviewRow } from '@/forms/options/fieldOptions'
import { NO_VALUE, previewItem } from '@/forms/records/valueItems'
import { useText } from '@/localisation/strings'
import { openRoute } from '@/navigation/navigator'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { KycFileViewer } from './KycFileViewer'
import { ReceiptDetailRow } from '../receipt/ReceiptDetailRow'

const makeStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { ...getCardStyle(theme), padding: 0, overflow: 'hidden' },
    head: { flexDirection: 'row', alignItems: 'center', backgroundColor: theme.uiColors.chip },
    title: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'flex-start',
      paddingHorizontal: theme.space(2),
      gap: theme.space(2),
    },
    words: { flex: 1 },
    pencil: { justifyContent: 'center' },
    rows: { paddingHorizontal: theme.space(2), paddingVertical: theme.space(1) },
  })

/** Opens the screen or the step where the user can change the values. */
function EditButton({ title }: { title: string }) {
  const { options, changeStep } = useField()
  const { enabled, screen_name, steps } = options.editable ?? {}
  const text = useText()
  const styles = useStyles(makeStyles)
  if (!enabled) return null
  return (
    <ImageTextButton
      icon="IC_PENCIL"
      label={`${text('common.btnEdit')} ${title}`}
      onPress={() => (screen_name === undefined ? steps !== undefined && changeStep(steps) : openRoute(screen_name))}
      testLabel={`itbEdit${title}`}
      style={styles.pencil}
    />
  )
}

/** A line of the summary, with a link if its value is the id of a stored file. */
function PreviewLine({ row, value, hasLine }: { row: PreviewRow; value: string; hasLine: boolean }) {
  const { label = '', responseBindFrom = '', isHighLight, isDownload, isView } = row
  const isSecret = isSecretName(responseBindFrom)
  const hasFile = (isDownload || isView) && value !== NO_VALUE
  return (
    <>
      <ReceiptDetailRow
        {...{ label, value, isHighLight, isSecret }}
        hasLine={hasLine && !hasFile}
        titleLabel={`tv${label}`}
        valueLabel={`tv${value}`}
      />
      {hasFile && <KycFileViewer file={value} label={label} isView={isView} />}
      {hasFile && hasLine && <Separator style={{ marginHorizontal: 0 }} />}
    </>
  )
}

/** A summary of the user's input or of the bank's answer, on a card that can be closed. */
export function PreviewDetailsWidget({ style }: WidgetProps) {
  const { options, getContext } = useField()
  const { headerTitle = '', dataList = [], savedData } = options
  const styles = useStyles(makeStyles)
  const [isOpen, setOpen] = useState(true)
  const title = plainWords(headerTitle)
  const valueOf = (row: PreviewRow) => {
    const item = previewItem(row)
    const own = fieldValue(item, savedData)
    return own === NO_VALUE ? fieldValue(item, getContext().savedData) : own
  }
  const lines = dataList.map((row) => ({ row, value: valueOf(row) }))
  return (
    <View style={[styles.card, style]}>
      <View style={styles.head}>
        <TouchableButton
          label={title}
          aria-expanded={isOpen}
          onPress={() => setOpen(!isOpen)}
          style={styles.title}
          testLabel={`btn${title}`}
        >
          <TextView isWording weight="semibold" style={styles.words} testLabel={`tv${title}`}>
            {headerTitle}
          </TextView>
          <ListArrow isOpen={isOpen} testLabel={`itb${title}`} />
        </TouchableButton>
        <EditButton title={title} />
      </View>
      {isOpen && (
        <View style={styles.rows}>
          {lines.map((line, position) => (
            <PreviewLine key={position} {...line} hasLine={position < lines.length - 1} />
          ))}
        </View>
      )}
    </View>
  )
}
