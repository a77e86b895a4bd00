/** The same numbers for the same seed, each time and on every machine. */
function createRandom(seed: number) {
  let state = seed
  /** A whole number from 0 to below the limit. */
  function below(limit: number) {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)
    return ((mixed ^ (mixed >>> 14)) >>> 0) % limit
  }
  return { below, pick: <One>(among: readonly One[]) => among[below(among.length)]! }
}
export type Random = ReturnType<typeof createRandom>

/** The possible next actions, by their names in a report. */
export type Acts = ReadonlyMap<string, () => unknown>
/** Chooses the next action, or none to end the test. */
export type Choose = (possible: readonly Acts[]) => (() => unknown) | undefined

/** A random test case, which can also run with fewer parts. */
type Scene<Part> = Readonly<{
  parts: readonly Part[]
  /** Runs the chosen actions, and returns the first fault. */
  play: (parts: readonly Part[], choose: Choose) => Promise<string | undefined>
}>

type Draw<Part> = (random: Random) => Scene<Part>

const MOST_ACTS = 16

/** Leaves out one by one the items that the fault doesn't need. */
async function shorten<One>(all: readonly One[], isSame: (fewer: readonly One[]) => Promise<boolean>) {
  let left = all
  for (let place = all.length - 1; place >= 0; place--) {
    const fewer = left.filter((_, index) => index !== place)
    if (await isSame(fewer)) left = fewer
  }
  return left
}

/** Repeats the actions of these names, without those that aren't possible any more. */
function repeat(names: readonly string[]): Choose {
  const left = [...names]
  return (possible) => {
    while (left.length > 0) {
      const name = left.shift()!
      const act = possible.find((acts) => acts.has(name))?.get(name)
      if (act) return act
    }
    return undefined
  }
}

/** Faults that differ only in their values count as one kind. */
const kindOf = (fault = '') => fault.replace(/"[^"]*"/g, (value) => (value === '""' ? value : '…'))

type Found<Part> = Readonly<{ seed: number; fault: string; names: readonly string[]; scene: Scene<Part> }>

async function explore<Part>(seed: number, draw: Draw<Part>): Promise<Found<Part> | undefined> {
  const random = createRandom(seed)
  const scene = draw(random)
  const most = 1 + random.below(MOST_ACTS)
  const names: string[] = []
  const fault = await scene.play(scene.parts, (possible) => {
    if (names.length === most) return undefined
    const [name, act] = random.pick([...random.pick(possible)])
    names.push(name)
    return act
  })
  return fault === undefined ? undefined : { seed, fault, names, scene }
}

async function report<Part>({ seed, fault, names, scene: { parts, play } }: Found<Part>) {
  const isSame = async (some: readonly Part[], acts: readonly string[]) =>
    kindOf(await play(some, repeat(acts))) === kindOf(fault)
  const acts = await shorten(names, (fewer) => isSame(parts, fewer))
  const needed = await shorten(parts, (fewer) => isSame(fewer, acts))
  const words = await play(needed, repeat(acts))
  return [`Seed ${seed}: ${words}`, ...acts, ...needed.map((part) => JSON.stringify(part))].join('\n  ')
}

/** FIRST_SEED=50001 makes other test cases than usual. */
const firstSeed = Number(process.env.FIRST_SEED ?? 1)

/**
 * Makes a random test case for each seed, and runs random actions of the user and the network in it. Of each kind of
 * fault, it reports the one with the fewest actions.
 */
export async function findFaults<Part>(seeds: number, draw: Draw<Part>): Promise<string> {
  const kinds = new Map<string, Found<Part>>()
  for (let seed = firstSeed; seed < firstSeed + seeds; seed++) {
    const found = await explore(seed, draw)
    const shortest = found && kinds.get(kindOf(found.fault))
    if (found && !(shortest && shortest.names.length <= found.names.length)) kinds.set(kindOf(found.fault), found)
  }
  const reports: string[] = []
  for (const found of kinds.values()) reports.push(await report(found))
  return reports.join('\n\n')
}
