/** Pages in frames use it, if they have a dark mode. */
export function setNight(isNight: boolean) {
  document.documentElement.style.colorScheme = isNight ? 'dark' : 'light'
}
