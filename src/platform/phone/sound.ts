/*
 * Plays the bundled sounds with expo-audio. Each `load` creates a native player, and `playerFor`
 * wraps it with two flags that decide whether `play` resumes or starts from the beginning. The
 * native player's status events clear the playing flag at the end and call the newest `onEnd`.
 */
import {createAudioPlayer, setAudioModeAsync, type AudioPlayer} from 'expo-audio'
import type {SoundPlayback, SoundPlayer} from '~/base/sound/playback'
import {soundFiles} from '~assets/out/phones/sounds'

/** A sound that the device refuses is not heard, and the game goes on. */
const ignore = () => {}

function playerFor(audio: AudioPlayer): SoundPlayer {
  let isPlaying = false
  let isPaused = false
  let handleEnd: (() => void) | undefined
  const statusUpdates = audio.addListener('playbackStatusUpdate', ({didJustFinish}) => {
    // The end of one round of a looping sound is not an end for the caller.
    if (!didJustFinish || audio.loop) return
    isPlaying = false
    handleEnd?.()
  })
  function halt(keepsPosition: boolean) {
    // A second pause keeps the position, thanks to `|| isPaused`; pausing a sound that never
    // started leaves the flag false, so `play` rewinds.
    isPaused = keepsPosition && (isPlaying || isPaused)
    isPlaying = false
    audio.pause()
  }
  return {
    isPlaying: () => isPlaying,
    setVolume(volume) {
      audio.volume = Math.min(1, Math.max(0, volume))
    },
    setLoop(loop) {
      audio.loop = loop
    },
    play(onEnd) {
      // Replaced even while the sound plays: a repeated `play` does not restart it but changes who
      // hears of its end.
      handleEnd = onEnd
      if (isPlaying) return
      // A player that has finished stays at the end of its file.
      if (!isPaused) audio.seekTo(0).catch(ignore)
      isPlaying = true
      isPaused = false
      audio.play()
    },
    pause: () => halt(true),
    stop: () => halt(false),
    release() {
      // Comes first, since the native player cannot be paused once it is removed.
      halt(false)
      statusUpdates.remove()
      audio.remove()
    },
  }
}

export const soundPlayback: SoundPlayback = {
  mixWithOthers(mix) {
    setAudioModeAsync({interruptionMode: mix ? 'mixWithOthers' : 'doNotMix'}).catch(ignore)
  },
  async load(name) {
    const file = soundFiles[name]
    if (file === undefined) throw new Error(`The sound ${name} is not in the bundle`)
    return playerFor(createAudioPlayer(file))
  },
}
