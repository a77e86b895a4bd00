import { closeOverlay, findOverlay, openOverlay } from './overlays'

/** Covers the screen until the work has ended, however it ends. Of several pieces of work, the last one counts. */
export async function withProgress<Result>(work: Promise<Result>): Promise<Result> {
  const view = findOverlay('progress') ?? openOverlay('progress', new Set())
  view?.shows.add(work)
  try {
    return await work
  } finally {
    view?.shows.delete(work)
    if (view?.shows.size === 0) closeOverlay(view.id)
  }
}
