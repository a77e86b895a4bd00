import { closeOverlay, findOverlay, openOverlay } from './overlayStack'
import { createValue } from '../value'

/** The text that replaces "Please wait". */
export const progressWords = createValue('')

/** Covers the screen until the work has ended, successfully or not, and until all other work has ended, too. */
export async function withProgress<Result>(work: Promise<Result>, words = ''): Promise<Result> {
  const view = findOverlay('progress') ?? openOverlay('progress', new Set())
  view?.shows.add(work)
  if (words) progressWords.set(words)
  try {
    return await work
  } finally {
    view?.shows.delete(work)
    if (words) progressWords.set('')
    if (view?.shows.size === 0) closeOverlay(view.id)
  }
}
