/** The browser's Back button replaces the phone's. An extra history entry keeps the page open when it is pressed. */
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

/** If a frame shows a page of another site, the browser first goes back within that page. */
export const pressBackButton = () => history.back()

export const closeApp = () => {}
