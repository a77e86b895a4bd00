/** Without letters that look like digits. */
const SIGNS = '0123456789ABCDEFGHJKMNPQRSTVWXYZ'

/** An id of 26 signs that sorts by its time, in milliseconds. `random` holds at least 16 bytes. */
export function ulid(time: number, random: Uint8Array): string {
  const head = Array.from({ length: 10 }, (_, place) => SIGNS[Math.floor(time / 32 ** (9 - place)) % 32])
  const tail = Array.from(random.subarray(0, 16), (byte) => SIGNS[byte % 32])
  return [...head, ...tail].join('')
}
