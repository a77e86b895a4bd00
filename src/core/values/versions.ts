/** True when `current` is newer than `stored`, or when no version with a "." was stored. */
export function compareVersions(current = '', stored?: unknown): boolean {
  if (typeof stored !== 'string' || !stored.includes('.')) return true
  const pieces = (text: string) => text.split('.').map((piece) => Number(piece) || 0)
  const [now, before] = [pieces(current), pieces(stored)]
  for (let at = 0; at < Math.max(now.length, before.length); at++) {
    const difference = (now[at] ?? 0) - (before[at] ?? 0)
    if (difference) return difference > 0
  }
  return false
}
