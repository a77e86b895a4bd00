import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { OnboardSection } from '@/banking/kyc/buildOnboardFieldConfiguration'
import { detailRows } from '@/banking/kyc/detailRows'
import { Button } from '@/components/buttons/Button'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { getCardStyle } from '@/components/layout/CardView'
import { PageFoot } from '@/components/layout/PageFoot'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { FoldArrow } from '@/components/pictures/FoldArrow'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { OpenField } from '@/forms/page/types'
import { useText } from '@/localisation/strings'
import { DetailList } from './DetailList'
import type { SubmittedFields } from './useOnboarding'

const makeStyles = (theme: Theme) =>
  StyleSheet.create({
    page: { flex: 1 },
    cards: { paddingHorizontal: theme.space(4), paddingVertical: theme.space(1), gap: theme.space(3) },
    card: { ...getCardStyle(theme), paddingVertical: 0, paddingHorizontal: theme.space(3) },
    head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
    title: { flex: 1 },
  })

function Card({ title, fields }: { title: string; fields: readonly OpenField[] }) {
  const styles = useStyles(makeStyles)
  const [isOpen, setOpen] = useState(true)
  return (
    <View style={styles.card}>
      <TouchableButton label={title} aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.head}>
        <TextView weight="semibold" style={styles.title}>
          {title}
        </TextView>
        <FoldArrow isFolded={!isOpen} color="textMuted" />
      </TouchableButton>
      {isOpen && <DetailList rows={detailRows(fields)} />}
    </View>
  )
}

type Props = { steps: readonly OnboardSection[]; submitted: SubmittedFields; onConfirm: () => Promise<void> }

/** Shows the user all values before they are sent to the bank. */
export function Review({ steps, submitted, onConfirm }: Props) {
  const styles = useStyles(makeStyles)
  const text = useText()
  return (
    <View style={styles.page}>
      <ScrollPage
        contentContainerStyle={styles.cards}
        foot={
          <PageFoot>
            <Button title={text('common.confirm')} onPress={() => void onConfirm()} testLabel="btnConfirmOnBoard" />
          </PageFoot>
        }
      >
        {steps.map(({ externalID, page }) => (
          <Card key={externalID} title={page.page_title} fields={submitted[externalID] ?? []} />
        ))}
      </ScrollPage>
    </View>
  )
}
