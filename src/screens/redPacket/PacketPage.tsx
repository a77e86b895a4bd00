import type { ReactElement, ReactNode } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { CardView } from '@/components/layout/CardView'
import { KeyboardAvoidingView } from '@/components/layout/KeyboardAvoidingView'
import { SafeView } from '@/components/layout/SafeView'
import { ScrollPage } from '@/components/layout/ScrollPage'
import type { PictureSource } from '@/components/pictures/Picture'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { PacketBanner } from './PacketBanner'

const makeStyles = ({ uiColors, space }: Theme) =>
  StyleSheet.create({
    page: { backgroundColor: uiColors.accentBackground },
    list: { paddingHorizontal: space(4), paddingTop: space(1), paddingBottom: space(4) },
    head: { gap: space(3), paddingBottom: space(3) },
    card: { gap: space(2) },
  })

type Props = {
  title: string
  /** Without it, the toolbar has no back arrow. */
  onBackPress?: () => void
  /** At the end of the toolbar. */
  menu?: ReactNode
  banner?: PictureSource
  /** Below the banner, on one card with it. */
  children: ReactNode
  /** Below that card. */
  below?: ReactNode
  /** A list below, which may be long. */
  rows?: readonly ReactElement[]
  /** The buttons at the bottom. */
  foot?: ReactNode
}

/** A page about one red packet: a card on the app's accent colour. */
export function PacketPage({ title, onBackPress, menu, banner, children, below, rows = [], foot }: Props) {
  const styles = useStyles(makeStyles)
  const { uiColors } = useTheme()
  return (
    <SafeView style={styles.page}>
      <CustomToolbar
        title={title}
        isBack={onBackPress !== undefined}
        onBackPress={onBackPress}
        rightMenuRenderChilds={menu}
        isCorner={false}
        isLogo={false}
      />
      <KeyboardAvoidingView>
        <FlatList
          data={rows}
          keyExtractor={(_, index) => String(index)}
          renderItem={({ item }) => item}
          ListHeaderComponent={
            <View style={styles.head}>
              <CardView style={styles.card}>
                <PacketBanner source={banner} />
                {children}
              </CardView>
              {below}
            </View>
          }
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.list}
          renderScrollComponent={(props) => <ScrollPage {...props} foot={foot} ground={uiColors.accentBackground} />}
        />
      </KeyboardAvoidingView>
    </SafeView>
  )
}
