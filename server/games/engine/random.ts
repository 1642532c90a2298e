/** A seeded random number generator. */
export class Random {
  private state = 2166136261
  constructor(private readonly seed: number | string) {
    // The seed is hashed as text, so 1 and '1' give the same sequence.
    for (const letter of String(seed)) this.state = Math.imul(this.state ^ letter.charCodeAt(0), 16777619)
  }
  /** From 0 to below 1. */
  next() {
    this.state = (this.state + 0x6d2b79f5) | 0
    let mixed = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    // `>>> 0` makes the number unsigned; divided by 2 to the power of 32 it stays below 1.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
  below(count: number) {
    return Math.floor(this.next() * count)
  }
  between(from: number, to: number) {
    return from + this.next() * (to - from)
  }
  happens(probability: number) {
    return this.next() < probability
  }
  pick<T>(list: readonly T[]): T | undefined {
    // An empty list gives index 0, hence undefined.
    return list[this.below(list.length)]
  }
  shuffle<T>(list: readonly T[]): T[] {
    const mixed = [...list]
    for (let i = mixed.length - 1; i > 0; i--) {
      // `j` may equal `i`, which lets an item keep its place.
      const j = this.below(i + 1)
      const other = mixed[i]!
      mixed[i] = mixed[j]!
      mixed[j] = other
    }
    return mixed
  }
  /** An independent generator, so that one consumer does not shift another's numbers. */
  fork(purpose: string) {
    // Built from the seed, not the current state: the same purpose gives the same numbers however
    // many were drawn before.
    return new Random(`${this.seed}/${purpose}`)
  }
}
