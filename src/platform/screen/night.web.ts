/** Pages in frames follow it, if they know colours for the night. */
export function setNight(isNight: boolean) {
  document.documentElement.style.colorScheme = isNight ? 'dark' : 'light'
}
