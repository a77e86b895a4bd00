import './install.mjs'
import { spawn, spawnSync } from 'node:child_process'
import { connect, isIP } from 'node:net'
import { networkInterfaces } from 'node:os'
import { setTimeout as wait } from 'node:timers/promises'

const BANK_PORT = 4600
/** Browsers store data by port, so a build doesn't greet the last user of another one. */
const CLIENT_PORTS = { consumer: 8081, partner: 8083, csr: 8084 }

const flags = process.argv.slice(2)
const isForPhone = flags.includes('--phone')
const builds = flags.filter((flag) => flag !== '--phone')
if (builds.length > 1 || builds.some((flag) => flag !== '--partner' && flag !== '--csr')) {
  fail('Usage: npm start -- [--partner | --csr] [--phone]')
}
const flavour = builds[0]?.slice('--'.length) ?? (process.env.BANK_FLAVOUR || 'consumer')
const family = Object.keys(CLIENT_PORTS).find((name) => flavour.startsWith(name)) ?? 'consumer'
const CLIENT_PORT = CLIENT_PORTS[family]

/** This computer's address for phones in the same network. Expo's own variable can name another. */
const lanAddress = () =>
  process.env.REACT_NATIVE_PACKAGER_HOSTNAME ??
  Object.values(networkInterfaces())
    .flat()
    .find(({ family, internal }) => family === 'IPv4' && !internal)?.address

function fail(message) {
  console.error(message)
  process.exit(1)
}

const isInUse = (port) =>
  new Promise((resolve) => {
    const socket = connect(port, 'localhost', () => {
      socket.destroy()
      resolve(true)
    }).on('error', () => resolve(false))
  })

/** If one program ends, all of them end. */
function run(command, options, env, stdio = 'inherit') {
  const child = spawn(command, options, { env, stdio })
  child.on('exit', (code) => process.exit(code ?? 1))
  process.on('exit', () => child.kill())
  return child
}

const host = isForPhone ? lanAddress() : 'localhost'
if (!host) fail('This computer is in no network that a phone could reach it by.')

/** The server of another bank (`.env.example`). */
const otherBank = process.env.BANK_WEB_SERVICE_URL
/** Whether this client can reach a sandbox bank that runs already. The bank answers with the caller's address. */
const hasSandbox = () =>
  fetch(`http://${host}:${BANK_PORT}/ip`, { signal: AbortSignal.timeout(3000) }).then(
    async (answer) => isIP(await answer.text()) > 0,
    () => false,
  )
const needsSandbox = !otherBank && !(await hasSandbox())
for (const port of needsSandbox ? [BANK_PORT, CLIENT_PORT] : [CLIENT_PORT]) {
  if (await isInUse(port)) fail(`Port ${port} is in use, perhaps by another "npm start".`)
}
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit())

if (needsSandbox)
  run('node', ['sandbox/main.ts'], {
    ...process.env,
    PORT: String(BANK_PORT),
    ...(isForPhone && { SANDBOX_HOST: '0.0.0.0' }),
  })
else
  console.log(
    otherBank ? `This client uses the bank at ${otherBank}` : 'This client joins the sandbox bank that runs already.',
  )

// Expo would also read a file `.env`, which this script doesn't know.
const clientEnv = {
  ...process.env,
  BANK_FLAVOUR: flavour,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_DOTENV: '1',
}
const options = ['start', '--port', String(CLIENT_PORT)]
if (isForPhone) {
  const addresses = { REACT_NATIVE_PACKAGER_HOSTNAME: host, SANDBOX_URL: `http://${host}:${BANK_PORT}` }
  run('expo', [...options, '--lan'], { ...addresses, ...clientEnv })
} else {
  // Headless, Expo doesn't fetch a debugger for phones; without a terminal, it asks no questions.
  // In one script, all screens are built before the page opens. Otherwise, most would stay empty until then.
  const env = { ...clientEnv, EXPO_UNSTABLE_HEADLESS: '1', EXPO_NO_METRO_LAZY: '1' }
  const client = run('expo', [...options, '--localhost'], env, ['ignore', 'pipe', 'inherit'])
  client.stdout.pipe(process.stdout)
}

const address = `http://localhost:${CLIENT_PORT}`
async function isReady() {
  try {
    const page = await (await fetch(address)).text()
    // The first request for the browser's script builds it, which takes a while. Until then, the page would stay white.
    if (!isForPhone) await fetch(new URL(/<script src="([^"]+)"/.exec(page)[1].replaceAll('&amp;', '&'), address))
    return true
  } catch {
    return false
  }
}
while (!(await isReady())) await wait(200)
console.log(isForPhone ? '\nScan the QR code above with Expo Go.' : `\nOpen ${address}`)
// Uses the project's own Node, which reads TypeScript. An older one may have started this script.
if (!otherBank) spawnSync('node', ['sandbox/welcome.ts', family], { stdio: 'inherit' })
