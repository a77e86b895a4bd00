import type { AlertOptions } from '@/navigation/overlays/overlayKinds'
import { closeOverlay, findOverlay, openOverlay, untilGone } from '@/navigation/overlays/overlayStack'

/** One start of the app. It ends with its splash: by then another start has begun, or somebody is inside. */
export function createStart() {
  let isOver = false
  let closeAlert = () => {}

  /** Gives what the work gives. After the end it never settles, so whoever awaits it does nothing more. */
  const still = <Given>(work: Promise<Given>) =>
    new Promise<Given>((resolve, reject) => {
      work.then(
        (given) => isOver || resolve(given),
        (error) => isOver || reject(error),
      )
    })

  return {
    still,
    /** Shows an alert once no other one is open, and gives the pressed button. */
    async ask(options: AlertOptions) {
      await still(untilGone(() => findOverlay('alert')))
      const alert = openOverlay('alert', options)
      closeAlert = () => alert && closeOverlay(alert.id)
      return still(Promise.resolve(alert?.gone))
    },
    end() {
      isOver = true
      closeAlert()
    },
  }
}

export type Start = ReturnType<typeof createStart>
