/*
 * Shows HTML constants through HtmlViewer in its different kinds, and a site through WebViewer on
 * demand. Below them are a captcha and the code of a text message. Three independent states drive
 * the section: whether the site is open, the current captcha and the last code reported.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { generateCaptcha, ReCaptchaWidget } from '@/components/fields/ReCaptchaWidget'
import { HtmlViewer } from '@/components/web/HtmlViewer'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { useSmsCode } from '@/components/fields/useSmsCode'
import { WebViewer } from '@/components/web/WebViewer'
import { SplashScreenImage } from '@/platform/app/build'
import { Section } from './Section'

/**
 * Brings together a heading, a list, a table, a part that unfolds and links to a site, to a place
 * in the text and to a phone number. The '#top' link needs the id on the heading. The text is
 * shown twice, once without a set height and once in a box of 160.
 */
const terms = `<h4 id="top">1. Your wallet</h4>
<p>Keep your <b>PIN</b> secret. ကျွန်ုပ်တို့၏ ဝန်ဆောင်မှု စည်းကမ်းချက်များ</p>
<ol><li>Send money</li><li>Pay bills</li></ol>
<table><thead><tr><th>Service</th><th>Fee</th></tr></thead><tr><td style="color: black">Send money</td><td>20.00 Ks</td></tr></table>
<details><summary>More</summary><p>Fees change on the first day of a month.</p></details>
<p>See <a href="https://bank.example/fees">all fees</a>, <a href="#top">go up</a> or <a href="tel:+951234567">call us</a>.</p>`

const support = `<div class="support_area">
<p class="main_tlt">Contact us</p><p class="sb_tlt">Every day, 8 am to 8 pm</p><p>No. 1, Main Road, Yangon</p></div>`

const slide = `<div style="text-align: center"><h2>Send money home</h2><p>In a minute, for 20 Ks.</p><a class="btn orange-btn">Open</a></div>`

export function WebSection() {
  const { uiColors, radius, space } = useTheme()
  // WebViewer is mounted only while this is true, so closing drops the page and opening it again
  // starts afresh.
  const [isSiteOpen, setSiteOpen] = useState(false)
  // The function itself is passed, so React calls it for the first state only. Calling it here
  // would make a new captcha on each render and throw it away.
  const [captcha, setCaptcha] = useState(generateCaptcha)
  const [code, setCode] = useState('none yet')
  // The setter is handed over as it is, so a code that the hook reports takes the place of 'none
  // yet'.
  useSmsCode(6, setCode)
  return (
    <Section title="Web pages">
      <HtmlViewer label="Terms" data={terms} />
      <View style={{ padding: space(2), borderRadius: radius.card, backgroundColor: uiColors.card }}>
        <HtmlViewer label="Answer" data="<p>An answer on a card</p>" isCardView />
      </View>
      <HtmlViewer label="Support" kind="support" data={support} />
      <HtmlViewer label="Slide" kind="landing" data={slide} />
      <View style={{ height: 160, backgroundColor: uiColors.surfaceMuted }}>
        <HtmlViewer label="In a fixed room" data={terms} />
      </View>
      <Button title="Web site" variant="grey" isSmall onPress={() => setSiteOpen(!isSiteOpen)} />
      {isSiteOpen && (
        <View style={{ height: 200 }}>
          <WebViewer label="Web site" data={SplashScreenImage()} />
        </View>
      )}
      <ReCaptchaWidget captcha={captcha} onReload={() => setCaptcha(generateCaptcha())} />
      <TextView>Code of a text message: {code}</TextView>
    </Section>
  )
}
