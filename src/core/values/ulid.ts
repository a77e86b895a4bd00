/** Without letters that look like digits. */
const CHARACTERS = '0123456789ABCDEFGHJKMNPQRSTVWXYZ'

/** An id of 26 characters that sorts by its time, which is given in milliseconds. `random` holds at least 16 bytes. */
export function ulid(time: number, random: Uint8Array): string {
  const head = Array.from({ length: 10 }, (_, index) => CHARACTERS[Math.floor(time / 32 ** (9 - index)) % 32])
  const tail = Array.from(random.subarray(0, 16), (byte) => CHARACTERS[byte % 32])
  return [...head, ...tail].join('')
}
