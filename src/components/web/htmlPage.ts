import { escapeHtml } from '@/core/text/escapeHtml'
import { writeRules, writeStyle } from './css'
import type { Rules } from './css'
import { contentRules, everyPage, landingRules, supportRules } from './pageRules'
import type { PageLook } from './pageRules'

type PageOptions = {
  kind: PageKind
  /** HTML from the bank, including its scripts. */
  data: string
  look: PageLook
  language: string
  isRightToLeft: boolean
  /** The text size of a content page, in pixels. */
  fontSize?: number
  /** Files from other servers: each an address, a blank and its integrity digest. */
  files: Readonly<Record<'landingStyle' | 'landingScript' | 'supportIcons', string>>
}

type PageRow = {
  body: (options: PageOptions) => string
  rules: (look: PageLook) => Rules
  styles?: 'landingStyle' | 'supportIcons'
  script?: 'landingScript'
}

export type PageKind = 'content' | 'landing' | 'support'

const kinds: Readonly<Record<PageKind, PageRow>> = {
  /** Terms, answers and notes, in the app's font. */
  content: {
    body: ({ data, look, fontSize }) =>
      `<div class="text" style="${writeStyle({ color: look.color, ...(fontSize && { 'font-size': fontSize }) })}">${addStyles(data, look)}`,
    rules: () => contentRules,
  },
  /** Slides with the bank's own layout. */
  landing: {
    body: ({ data }) => data,
    rules: () => landingRules,
    styles: 'landingStyle',
    script: 'landingScript',
  },
  support: {
    body: ({ data }) =>
      data
        .replaceAll('<p style', '<p class="font-cls" style')
        .replace(/<a(?=[\s>])/g, '<a class="font-cls"')
        .replaceAll("font-family:'Montserrat-Light'", ''),
    rules: supportRules,
    styles: 'supportIcons',
  },
}

/** Puts the app's attributes before those of the bank's tags, since browsers use the first of two with the same name. */
function addStyles(data: string, { color, small, smallest }: PageLook) {
  const coloured = `style="${writeStyle({ color })}"`
  const sized = (size: number) => `style="${writeStyle({ 'font-size': size })}"`
  const attributes: Readonly<Record<string, string>> = {
    th: coloured,
    td: coloured,
    h4: sized(small),
    h6: sized(small),
    ol: sized(smallest),
    p: `class="font-cls" ${sized(small)}`,
    span: `class="font-cls" ${sized(small)}`,
    li: `class="font-cls" ${sized(smallest)}`,
  }
  const tags = new RegExp(`<(${Object.keys(attributes).join('|')})(?=[\\s/>])`, 'g')
  return data.replace(tags, (tag, name: string) => `${tag} ${attributes[name]}`)
}

/**
 * Reports the height of the page to the app when it changes, but not if the app itself has just changed it. Otherwise,
 * a page that is as high as its window and a margin would grow forever.
 */
const reportHeight = `<script>
{
  const report = () => {
    // A text with a layout of its own gives the body no height.
    const height = document.body.getBoundingClientRect().height || document.documentElement.scrollHeight
    ReactNativeWebView.postMessage(String(Math.ceil(height)))
  }
  let width = innerWidth
  let isEcho = false
  addEventListener('resize', () => {
    isEcho = innerWidth === width
    width = innerWidth
    setTimeout(() => { isEcho = false })
  })
  addEventListener('load', report, true)
  addEventListener('DOMContentLoaded', () => new ResizeObserver(() => isEcho || report()).observe(document.body))
}
</script>`

/** The attributes of a tag that loads a file from another server. */
function fileFrom(setting: string, name: 'href' | 'src') {
  const [address = '', digest] = setting.split(' ')
  const integrity = digest ? ` integrity="${escapeHtml(digest)}" crossorigin="anonymous"` : ''
  return `${name}="${escapeHtml(address)}"${integrity}`
}

/** Creates a page that ends with the bank's text. Nothing may follow, since an open comment in the text would hide it. */
export function htmlPage(options: PageOptions) {
  const { kind, look, language, isRightToLeft, files } = options
  const { body, rules, styles, script } = kinds[kind]
  return `<!DOCTYPE html>
<html dir="${isRightToLeft ? 'rtl' : 'ltr'}" lang="${escapeHtml(language)}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1">
${styles && files[styles] ? `<link rel="stylesheet" ${fileFrom(files[styles], 'href')}>` : ''}
${script && files[script] ? `<script ${fileFrom(files[script], 'src')}></script>` : ''}
<style>
${look.fontCss}
${writeRules(everyPage(look))}
${writeRules(rules(look))}
</style>
${reportHeight}
</head>
<body>
${body(options)}`
}
