import type {SoundPlayback} from '~/base/sound/playback'
import {native} from '~/platform/phone/native'

/** The phone's player keeps each loaded sound under a number. `play` resolves true when it has played to its end. */
const phone = native('SoundPlayer', {
  load: async (_name: string): Promise<number | undefined> => undefined,
  play: async (_id: number, _volume: number, _loop: boolean) => false,
  setVolume(_id: number, _volume: number) {},
  pause(_id: number) {},
  stop(_id: number) {},
  release(_id: number) {},
  setCategory(_category: 'Playback', _mixWithOthers: boolean) {},
})

export const soundPlayback: SoundPlayback = {
  mixWithOthers: mix => phone.setCategory('Playback', mix),
  async load(name) {
    const id = await phone.load(name)
    if (id === undefined) return
    let volume = 1
    let loop = false
    let plays = 0
    let playing = false
    const halt = (how: 'pause' | 'stop' | 'release') => () => {
      plays++
      playing = false
      phone[how](id)
    }
    return {
      isPlaying: () => playing,
      setVolume(value) {
        volume = Math.min(1, Math.max(0, value))
        if (playing) phone.setVolume(id, volume)
      },
      setLoop(value) {
        loop = value
      },
      async play(onEnd) {
        const mine = ++plays
        playing = true
        const ended = await phone.play(id, volume, loop).catch(() => true)
        if (mine !== plays) return
        playing = false
        if (ended) onEnd?.()
      },
      pause: halt('pause'),
      stop: halt('stop'),
      release: halt('release'),
    }
  },
}
