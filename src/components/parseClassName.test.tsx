import { renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { parseClassName } from './parseClassName'
import { useTheme } from './theme'

const theme = renderHook(useTheme).result.current
const { fonts, size } = theme

test.each([
  [undefined, {}],
  ['mx-2  my-10', { marginLeft: size(2), marginRight: size(2), marginTop: size(10), marginBottom: size(10) }],
  ['p-3 pt-0', { paddingTop: 0, paddingBottom: size(3), paddingLeft: size(3), paddingRight: size(3) }],
  ['mt--5 flex-1-2 flex-m-2 header-center MT-2 constructor', {}],
  ['flex-0.5', { flex: 0.5 }],
  ['backgroundColor:#FFFFFF,borderRadius:8', { backgroundColor: '#FFFFFF', borderRadius: size(8) }],
  ['borderWidth:1.5,opacity:0.5,lineHeight:1.5', { borderWidth: 1.5, opacity: 0.5, lineHeight: '1.5' }],
  ['borderTopWidth:2px,borderLeftWidth:thin', { borderTopWidth: 2 }],
  ['fontSize:14px,letterSpacing:0.5,borderRadius:8px', { fontSize: 14, letterSpacing: 0.5, borderRadius: 8 }],
  ['font-lg fw-bold', { fontSize: size(21), fontFamily: fonts.bold }],
  ['font-xl fs-14', { fontSize: size(14) }],
  ['font-2x fw-semibold', { fontSize: size(32) }],
  ['titillium-medium', { fontFamily: fonts.semibold }],
  ['badge-accent badge-grey', { backgroundColor: theme.colors.darkGrey }],
])('the classes "%s" give %j', (classes, expected) => {
  expect(parseClassName(classes, theme)).toEqual(expected)
})
