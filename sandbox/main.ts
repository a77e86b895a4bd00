import { startSandbox } from './server.ts'

const { PORT, SANDBOX_HOST } = process.env

const { url } = await startSandbox({
  port: Number(PORT || 4600),
  host: SANDBOX_HOST || undefined,
  print: console.warn,
})
console.log(`The sandbox bank listens at ${url}`)
