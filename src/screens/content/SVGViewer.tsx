import { memo } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { svgs } from '@/assets/svgs'
import type { SvgKey } from '@/assets/svgs'
import { CardView } from '@/components/layout/CardView'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { SafeView } from '@/components/layout/SafeView'
import { SvgIcon } from '@/components/pictures/SvgIcon'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { navigate } from '@/navigation/navigator'
import { copy } from '@/navigation/phone/copy'

const keys = Object.keys(svgs) as SvgKey[]

const makeStyles = ({ uiColors, radius, space }: Theme) =>
  StyleSheet.create({
    list: { gap: space(1), padding: space(2) },
    row: { gap: space(1) },
    card: { flex: 1, alignItems: 'center', justifyContent: 'flex-start', gap: space(1), padding: space(1) },
    picture: { padding: space(1), borderRadius: radius.field },
    white: { backgroundColor: uiColors.accentBackground },
    key: { textAlign: 'center' },
  })

const IconCard = memo(({ name }: { name: SvgKey }) => {
  const styles = useStyles(makeStyles)
  return (
    <CardView label={name} onPress={() => void copy(name, name)} style={styles.card}>
      <View style={[styles.picture, svgs[name][1] === 'white' && styles.white]}>
        <SvgIcon name={name} width={35} height={35} />
      </View>
      <TextView kind="caption" color="textMuted" numberOfLines={4} style={styles.key} testLabel={`tv${name}`}>
        {name}
      </TextView>
    </CardView>
  )
})

/** All icons with their keys, for people who configure the bank's menus. A tap copies the key. */
export function SVGViewer() {
  const styles = useStyles(makeStyles)
  const text = useText()
  return (
    <SafeView>
      <CustomToolbar
        title="SVG Viewer"
        isBack
        rightMenu={text('common.changeAppTheme')}
        rightIcon="IC_BROOM"
        onRightMenuPress={() => navigate('CustomThemeScreen')}
      />
      <FlatList
        data={keys}
        renderItem={({ item }) => <IconCard name={item} />}
        numColumns={4}
        // With 455 icons, only the visible rows and a few more are drawn.
        initialNumToRender={8}
        windowSize={3}
        showsVerticalScrollIndicator={false}
        columnWrapperStyle={styles.row}
        contentContainerStyle={styles.list}
      />
    </SafeView>
  )
}
