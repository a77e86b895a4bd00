import { useCallback, useMemo, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { LoadedView } from '@/components/states/LoadedView'
import { SafeView } from '@/components/layout/SafeView'
import { Separator } from '@/components/layout/Separator'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { asOne } from '@/navigation/loading/asOne'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { FaqCard } from './FaqCard'
import { faqRows } from './faqRows'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    list: { flexGrow: 1, paddingHorizontal: space(4), paddingTop: space(1), paddingBottom: space(4) },
    row: { marginBottom: space(2) },
    heading: { marginTop: space(2), marginBottom: space(2), gap: space(1) },
    line: { marginHorizontal: 0 },
  })

function Heading({ name }: { name: string }) {
  const styles = useStyles(makeStyles)
  return (
    <View style={styles.heading}>
      <TextView isWording kind="heading" weight="bold" role="heading" testLabel="tvTitleFAQs">
        {name}
      </TextView>
      <Separator style={styles.line} />
    </View>
  )
}

/** Loads the categories and the questions, with one status for both. */
function useQuestions() {
  const categories = useLoaded('GET_FAQ_CATEGORIES')
  const questions = useLoaded('GET_FAQ_QUESTIONS')
  return { ...asOne(questions, categories), categories: categories.answer?.data, questions: questions.answer?.data }
}

/** Frequently asked questions, with the bank's answers. */
export function FAQsScreen() {
  const { categories, questions, ...loaded } = useQuestions()
  const [search, setSearch] = useState('')
  const [open, setOpen] = useState<string>()
  const toggle = useCallback((id: string) => setOpen((current) => (current === id ? undefined : id)), [])
  const { language } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const rows = useMemo(
    () => faqRows(categories, questions, language, search),
    [categories, questions, language, search],
  )
  return (
    <SafeView>
      <CustomToolbar title={text('cms.faq')} isBack searchable onSearchText={setSearch} />
      <LoadedView {...loaded} isEmpty={rows.length === 0 && !search}>
        <FlatList
          data={rows}
          extraData={open}
          keyExtractor={({ id }) => id}
          renderItem={({ item: { heading, ...row } }) => (
            <View style={styles.row}>
              {heading && <Heading name={heading} />}
              <FaqCard {...row} isOpen={row.id === open} onPress={toggle} />
            </View>
          )}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          ListEmptyComponent={ListEmptyComponent}
          contentContainerStyle={styles.list}
        />
      </LoadedView>
    </SafeView>
  )
}
