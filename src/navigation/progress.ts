import { closeOverlay, openOverlay } from './overlays'

let waitingFor = 0
let view: ReturnType<typeof openOverlay<'progress'>>

/** Covers the screen until the work has ended, however it ends. Of several pieces of work, the last one counts. */
export async function withProgress<Result>(work: Promise<Result>): Promise<Result> {
  if (waitingFor++ === 0) view = openOverlay('progress', undefined)
  try {
    return await work
  } finally {
    if (--waitingFor === 0 && view) closeOverlay(view.id)
  }
}
