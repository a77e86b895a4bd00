import { versions } from './data/versions.ts'
import { startSandbox } from './server.ts'

const { PORT, SANDBOX_HOST } = process.env

const { url, push } = await startSandbox({
  port: Number(PORT || 4600),
  host: SANDBOX_HOST || undefined,
  print: console.warn,
})
// Else a browser goes on with the texts and pages of the last start, whatever was edited since.
for (const key of Object.keys(versions)) push(key, String(Date.now()))
console.log(`The sandbox bank listens at ${url}`)
