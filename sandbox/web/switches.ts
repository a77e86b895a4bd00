/*
 * Renders a form with one list for each switch in `choices`, set to the value that the bank has
 * now. A change is sent at once, without a button: the script posts an object with just that
 * switch. Values travel as JSON all the way, so that numbers and booleans keep their types.
 */
import type { Switches } from '../switches.ts'
import { webPage } from './webPage.ts'

type Value = string | number | boolean
/**
 * The keys of `values` are the labels that visitors read, in the order of the list.
 */
type Choice = readonly [what: string, values: Readonly<Record<string, Value>>]

const onOff = { Off: false, On: true }

/** What a switch shows in the app, and its values by their names. Switches that only tests need are left out. */
const choices: { readonly [Name in keyof Switches]?: Choice } = {
  deviceOtp: ['A second code for the next new phone', onOff],
  walkthrough: ['A tour of the services for new users', onOff],
  notice: ['The notice of the day', { None: 'none', 'A text': 'text', 'A picture': 'picture' }],
  statusDialogs: ['A question to users whose details are incomplete, such as Min Thu', onOff],
  moreServices: ['More services on the home screen of customers', onOff],
  passbookChart: ['A chart above the passbook', onOff],
  lendsMoney: ['Loans', onOff],
  updatePolicy: ['A newer app in the store', { Ignored: 0, Offered: 1, Required: 2 }],
  scriptUpdate: ['A newer version without the store', { None: 'none', Offered: 'optional', Required: 'mandatory' }],
  sessionTimeout: ['Logout without a touch', { 'After 5 minutes': 300, 'After 30 seconds': 30 }],
  approvesKyc: ['Approval of all requests for full KYC', onOff],
  onboardingOtp: ['A code for each customer whom an agent registers', onOff],
  makerChecker: ["Approval of these customers by the bank's staff", onOff],
}

/** A web page on which visitors change what the bank does. Only the computer that runs the bank may change it. */
export function switchesPage(switches: Switches) {
  const rows = Object.entries(choices).map(([name, [what, values]]) => {
    // `Object.entries` widens the names to strings; the cast holds because the type of `choices`
    // admits only names of switches.
    const now = switches[name as keyof Switches]
    // The attribute has single quotes because JSON puts double quotes around texts. If the current
    // value isn't among the choices, such as a `sessionTimeout` of 60, no option is marked and the
    // browser shows the first.
    const options = Object.entries(values).map(
      ([label, value]) =>
        `<option value='${JSON.stringify(value)}'${value === now ? ' selected' : ''}>${label}</option>`,
    )
    return `<p><label>${what}<br><select name="${name}">${options.join('')}</select></label></p>`
  })
  // Change events bubble, so one handler on the window serves all lists. Choosing "Offered" for
  // the newer app sends {"updatePolicy":1}. If the server refuses, loading the page again fetches
  // the values that still hold.
  return webPage({
    language: 'en',
    title: 'More to try',
    body: `<style>select { min-height: 44px; font: inherit }</style>
<p>After a change, load the client again and log in.</p>${rows.join('\n')}`,
    script: `
onchange = async ({ target: { name, value } }) => {
  const body = JSON.stringify({ [name]: JSON.parse(value) })
  const { ok } = await fetch('/sandbox/switches', { method: 'POST', body })
  if (!ok) location.reload()
}`,
  })
}
