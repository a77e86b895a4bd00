const blank = '***'

/** Searched in names that are split into words: "newTransactionPin" has a PIN, "shipping" has none. */
const secretWords =
  /pass ?(word|wd|code|phrase)|pwd|pin(s|code|no|number|block)?\b|\botp|otp(s|code|value)?\b|token|secret|credential|authori[sz]ation|cookie|private ?key|card ?(no|num|number)\b|\bpan\b|\bcv[vc]\b/

/** Answers to security questions, and the bank's number for the last step of a recovery. */
const proofWords = /\banswers?\b|unique number/

const toWords = (name: string) =>
  name
    .replace(/([a-z])([A-Z])|([A-Z])([A-Z][a-z])/g, '$1$3 $2$4')
    .replace(/[^A-Za-z]+/g, ' ')
    .toLowerCase()

type IsSecret = (name: string) => boolean

/** Whether a field of this name holds a password, PIN, OTP or another secret. */
export function isSecretName(name: string) {
  const words = toWords(name)
  return secretWords.test(words) || proofWords.test(words)
}

/** Whether the name is that of a card's number. Logs don't contain it, but it may belong to somebody who gets money. */
const isCardNumber = (name: string) => /(?:card ?(?:no|num|number)|\bpan) ?$/.test(toWords(name))

/** Whether a field of this name holds a PIN, a password or another secret that only its user may see. */
export const isOwnSecret = (name: string) => isSecretName(name) && !isCardNumber(name)

/** Leaves out fields with the name of a secret, for places that need none. */
export const withoutSecrets = (record: Readonly<Record<string, unknown>>): Readonly<Record<string, unknown>> =>
  Object.fromEntries(Object.entries(record).filter(([name]) => !secretWords.test(toWords(name))))

/** A copy without the values of masked fields and of fields with the name of a secret. */
export function redactFields(value: unknown, maskedFields: readonly string[]): unknown {
  const masked = new Set(maskedFields.map((name) => name.toLowerCase()))
  const isSecret = (name: string) => masked.has(name.toLowerCase()) || isSecretName(name)
  return redactValue(value, isSecret, [])
}

function redactValue(value: unknown, isSecret: IsSecret, above: readonly unknown[]): unknown {
  if (typeof value === 'string') return redactText(value, isSecret)
  if (typeof value !== 'object' || value === null) return value
  if (value instanceof Error) return redactText(String(value), isSecret)
  if (above.includes(value)) return '(circular)'
  const within = [...above, value]
  if ('toJSON' in value && typeof value.toJSON === 'function') {
    return redactValue(value.toJSON(), isSecret, within)
  }
  const entries = Object.entries(value)
  const isNamedSecret = entries.some(([name, member]) => isNameOfSecret(name, member, isSecret))
  const members = entries.map(([name, member]): [string, unknown] => {
    const isHidden = isSecret(name) || (isNamedSecret && besideName.test(name) && typeof member !== 'object')
    return [name, isHidden ? hide(member) : redactValue(member, isSecret, within)]
  })
  return Array.isArray(value) ? members.map(([, member]) => member) : Object.fromEntries(members)
}

/** Flags and empty values stay: they aren't secret, and often show why a request failed. */
const hide = (value: unknown) => (typeof value === 'boolean' || (value ?? '') === '' ? value : blank)

/** A name can stand beside its value: {fieldId: "otp", fieldValue: "1234"}, ["otp", "1234"]. */
const besideName = /^1$|value$/i

const isNameOfSecret = (name: string, value: unknown, isSecret: IsSecret) =>
  /^0$|(id|key|name)$/i.test(name) && typeof value === 'string' && /^[\w .:=-]{1,40}$/.test(value) && isSecret(value)

/** Log lines mix plain text with JSON: 'getBalance (12 ms) 200 : {"data":…}'. */
function redactText(text: string, isSecret: IsSecret): string {
  const start = text.search(/[[{]/)
  const end = Math.max(text.lastIndexOf(']'), text.lastIndexOf('}')) + 1
  const json = start >= 0 && start < end ? parseJson(text.slice(start, end)) : undefined
  if (json) {
    const [before, after] = [text.slice(0, start), text.slice(end)]
    return (
      redactPairs(before, isSecret) + JSON.stringify(redactValue(json, isSecret, [])) + redactPairs(after, isSecret)
    )
  }
  if (!text.includes('\n')) return redactPairs(text, isSecret)
  return text
    .split('\n')
    .map((line) => redactText(line, isSecret))
    .join('\n')
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined // plain text with brackets, or JSON that was cut off
  }
}

/** "pin=1234&a=2", "Authorization: Bearer …", '"otp":"1234' in JSON that was cut off. */
const redactPairs = (text: string, isSecret: IsSecret): string =>
  text
    .replace(/\b(bearer|basic) +[\w.~+/=-]+/gi, `$1 ${blank}`)
    .replace(
      /(^|[^\w/-])([\w-]+)([\\"'\]]*[ \t]*[:=]+>?[ \t]*)("(?:[^"\\]|\\.)*"?|'[^']*'?|[^\s&,;}]+)/g,
      (_, before: string, name: string, separator: string, value: string) =>
        before + name + separator + (isSecret(name) ? blank : redactPairs(value, isSecret)),
    )
