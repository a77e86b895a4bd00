import { startSandbox } from './server.ts'

const { PORT, SANDBOX_HOST } = process.env

const { url, switches } = await startSandbox({
  port: Number(PORT || 4600),
  host: SANDBOX_HOST || undefined,
  print: console.warn,
})
// Visitors look for all that the client can do. Most tests need the whole page for the list.
switches.passbookChart = true
console.log(`The sandbox bank listens at ${url}`)
