import type { AlertOptions } from '@/navigation/overlays/overlayKinds'
import { closeOverlay, findOverlay, openOverlay, untilGone } from '@/navigation/overlays/overlayStack'

/** One start of the app. It ends when its splash screen closes, after which another start may begin. */
export function createStart() {
  let isOver = false
  let closeAlert = () => {}

  /** Gives the result of the work. After the end of the start, the promise never settles, so its caller doesn't go on. */
  const whileActive = <Result>(work: Promise<Result>) =>
    new Promise<Result>((resolve, reject) => {
      work.then(
        (result) => isOver || resolve(result),
        (error) => isOver || reject(error),
      )
    })

  return {
    whileActive,
    /** Shows an alert once no other one is open, and gives the pressed button. */
    async ask(options: AlertOptions) {
      await whileActive(untilGone(() => findOverlay('alert')))
      const alert = openOverlay('alert', options)
      closeAlert = () => alert && closeOverlay(alert.id)
      return whileActive(Promise.resolve(alert?.gone))
    },
    end() {
      isOver = true
      closeAlert()
    },
  }
}

export type Start = ReturnType<typeof createStart>
