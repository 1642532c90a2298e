/** The audio interface that each platform implements. */
export interface SoundPlayback {
  /** Undefined when the device plays no sounds; rejects when the file cannot be loaded. */
  load(name: string): Promise<SoundPlayer | undefined>
  /** Phones only: whether other apps may go on playing beside ours. */
  mixWithOthers?(mix: boolean): void
}

/** A loaded sound. */
export interface SoundPlayer {
  isPlaying(): boolean
  /** 1 is as loud as the file; clamped to what the device supports. */
  setVolume(volume: number): void
  setLoop(loop: boolean): void
  /** Resumes if paused, else plays from the start. `onEnd` is called when it has played to its end. */
  play(onEnd?: () => void): void
  pause(): void
  stop(): void
  /** Frees the device's resources. A sound that still plays is cut off. */
  release(): void
}

export const silence: SoundPlayback = {load: async () => undefined}
