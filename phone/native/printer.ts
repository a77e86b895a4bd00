import type { Device, Rows } from './row.ts'

/** States that the printer's service reports. */
const [READY, NO_PAPER] = [1, 4]

const silence = () => new Promise(() => {})

/** The printer for receipts that some Android devices have built in. Without one, the same app finds no service. */
export const printer = ({ system, globals, roll, noted }: Device): Rows => ({
  native: {
    ...(system === 'android' && {
      SunmiPrinterLibrary: {
        async connect() {
          if (!roll) throw new Error('No service')
        },
        printerInit: async () => true,
        setFontSize: async () => true,
        getPrinterInfo: async () =>
          globals.JSON.parse('{ "serialNumber": "V2-0815", "paperWidth": "58mm" }') as unknown,
        async updatePrinterState() {
          if (!roll) throw new Error('No service')
          return roll.receipts > 0 ? READY : NO_PAPER
        },
        enterPrinterBuffer: async () => true,
        printBitmapBase64Custom: silence,
        lineWrap: silence,
        async exitPrinterBuffer() {
          const isWhole = roll!.receipts >= 1
          roll!.receipts = Math.max(0, roll!.receipts - 1)
          if (!isWhole) throw new Error('Broke off')
          await noted('receipt')()
          return true
        },
      },
    }),
  },
})
