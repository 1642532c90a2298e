/** What a platform has to offer so that the game is heard. */
export interface SoundPlayback {
  /** Nothing when the device plays no sounds; rejects when the file cannot be had. */
  load(name: string): Promise<SoundPlayer | undefined>
  /** Phones only: whether other apps may go on playing beside ours. */
  mixWithOthers?(mix: boolean): void
}

/** One sound, ready to be heard. */
export interface SoundPlayer {
  isPlaying(): boolean
  /** 1 is as loud as the file; what the device cannot do is cut off. */
  setVolume(volume: number): void
  setLoop(loop: boolean): void
  /** Goes on where it was paused, else from the start. `onEnd` is called when it has played to its end. */
  play(onEnd?: () => void): void
  pause(): void
  stop(): void
  /** Gives back what the device holds for it. A sound that still plays is cut off. */
  release(): void
}

export const silence: SoundPlayback = {load: async () => undefined}
