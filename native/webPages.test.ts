import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'

const root = join(import.meta.dirname, '..')
const read = (path: string) => readFileSync(join(root, path), 'utf8')

test('on iPhones, no web page can ask for a text above the app', () => {
  const module = read('native/modules/WebPages.swift')
  const [, view] = /NSClassFromString\("(\w+)"\)/.exec(module) ?? []
  const [, method] = /contains\("(\w+)"\)/.exec(module) ?? []
  // The package may rename them.
  const page = read('node_modules/react-native-webview/apple/RNCWebViewImpl.m')
  expect(page).toContain(`@implementation ${view}\n`)
  expect(page).toContain(`- (void)webView:(WKWebView *)webView ${method}:`)
})
