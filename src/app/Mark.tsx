import { StyleSheet, View } from 'react-native'

/** The bank's sign: a disc cut in two, its halves set apart. */
export function Mark({ size, color }: { size: number; color: string }) {
  const half = { width: size * 0.36, height: size * 0.72, backgroundColor: color }
  const round = size * 0.36
  return (
    <View style={[styles.row, { width: size, height: size, gap: size * 0.07 }]}>
      <View style={[half, { marginBottom: size * 0.14, borderTopLeftRadius: round, borderBottomLeftRadius: round }]} />
      <View style={[half, { marginTop: size * 0.14, borderTopRightRadius: round, borderBottomRightRadius: round }]} />
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' } })
