import type { Page } from 'playwright-core'

/** Controls without an accessible name or too small for a finger, and texts that are cut off. */
export const findFaults = (page: Page) =>
  page.evaluate(() => {
    const shown = (selector: string) =>
      [...document.querySelectorAll<HTMLElement>(selector)].filter((element) => element.checkVisibility())
    const controls = shown('[tabindex="0"], a, button').flatMap((control) => {
      const name = control.ariaLabel ?? control.innerText.trim()
      const { width, height } = control.getBoundingClientRect()
      if (!name) return [`without a name: ${control.outerHTML.slice(0, 200)}`]
      // A link in a sentence is as high as its line.
      const isInText = control.parentElement?.closest('[dir=auto]')
      // Columns share the width of their chart.
      const isColumn = control.closest('[data-testid=columns]')
      return Math.min(width, height) < 44 && !isInText && !isColumn ? [`small: ${name}, ${width} × ${height}`] : []
    })
    const texts = shown('[dir=auto]:not(:has(*))')
      .filter(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth + 1)
      .map(({ innerText }) => `cut: ${innerText}`)
    return [...controls, ...texts]
  })
