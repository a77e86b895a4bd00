/** The browser's Back stands for the phone's button. One history entry ahead keeps the page open. */
export function onBackButton(listener: () => void) {
  const stepAhead = () => history.pushState(null, '')
  const pressed = () => {
    stepAhead()
    listener()
  }
  stepAhead()
  addEventListener('popstate', pressed)
  return () => removeEventListener('popstate', pressed)
}

/** Within a page of another site, the browser steps back by itself. */
export const pressBackButton = () => history.back()

export const closeApp = () => {}
