import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { LoadingHtml } from '@/components/web/LoadingHtml'
import { FoldArrow } from '@/components/pictures/FoldArrow'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { FaqRow } from './faqRows'

const makeStyles = ({ icon, uiColors, radius, shadow, space }: Theme) =>
  StyleSheet.create({
    card: { backgroundColor: uiColors.card, borderRadius: radius.card, boxShadow: shadow.card },
    question: { flexDirection: 'row', alignItems: 'center', gap: space(2), padding: space(2) },
    disc: {
      width: icon.tile,
      height: icon.tile,
      borderRadius: icon.tile / 2,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: uiColors.accentBackground,
    },
    words: { flex: 1 },
    answer: { paddingHorizontal: space(2), paddingBottom: space(2) },
  })

type Props = Omit<FaqRow, 'heading'> & {
  isOpen: boolean
  onPress: (id: string) => void
}

/** A question, and its answer while it is open. */
export const FaqCard = memo(function FaqCard({ id, question, answer, isOpen, onPress }: Props) {
  const { uiColors, size } = useTheme()
  const styles = useStyles(makeStyles)
  return (
    <View style={styles.card}>
      <TouchableButton label={question} aria-expanded={isOpen} onPress={() => onPress(id)} style={styles.question}>
        <View testID="itbChat" style={styles.disc}>
          <Picture source={images.IC_CHAT} width={size(17)} height={size(17)} tint={uiColors.white} />
        </View>
        <TextView style={styles.words} testLabel="tvQuestionFAQ">
          {question}
        </TextView>
        <FoldArrow isFolded={!isOpen} color="textMuted" />
      </TouchableButton>
      {isOpen && (
        <View style={styles.answer}>
          <LoadingHtml label={question} data={answer} isCardView scrollEnabled={false} />
        </View>
      )}
    </View>
  )
})
