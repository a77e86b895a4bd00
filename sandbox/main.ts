import { startSandbox } from './server.ts'

const { url } = await startSandbox({
  port: Number(process.env.PORT ?? 4600),
  host: process.env.SANDBOX_HOST,
  print: console.warn,
})
console.log(`The sandbox bank listens at ${url}`)
