/** Ears for a page: what it plays is told by name, and lasts as long as music or an effect does. */
import type {Page} from './page.ts'

const SECONDS = {music: 60, effect: 1}
const parameter = () => ({value: 1, setTargetAtTime() {}, setValueAtTime() {}, linearRampToValueAtTime() {}})
/**
 * `connect` gives another node, so that calls can be chained.
 */
const node = () => ({gain: parameter(), connect: () => node()})

interface Sound {
  readonly name: string
  readonly duration: number
}

export function giveSound(page: Page, onSound: (name: string) => void) {
  class AudioContext {
    state = 'suspended'
    destination = {}
    get currentTime() {
      // The page's clock counts milliseconds, audio time is in seconds.
      return page.performance.now() / 1000
    }
    async resume() {
      this.state = 'running'
    }
    createGain = node
    createBufferSource() {
      const source = {
        ...node(),
        buffer: undefined as Sound | undefined,
        onended: undefined as (() => void) | undefined,
        // The buffer must be set before. `onended` is looked up only when the time is over, so a
        // handler set after the start is still called.
        start() {
          const {name, duration} = source.buffer!
          onSound(name)
          setTimeout(() => source.onended?.(), duration * 1000)
        },
        stop() {},
      }
      return source
    }
  }
  /** A file is its name here. */
  class OfflineAudioContext {
    async decodeAudioData(bytes: ArrayBuffer): Promise<Sound> {
      // The bytes are the name that `fetch` below answers with: "/sounds/music_a.mp3" gives
      // "music_a", which lasts 60 seconds.
      const name = new TextDecoder().decode(bytes)
      return {name, duration: name.startsWith('music') ? SECONDS.music : SECONDS.effect}
    }
  }
  Object.assign(page, {AudioContext, OfflineAudioContext})
  // Kept before it is replaced, since all other addresses still go through it.
  const {fetch} = page
  page.fetch = async (url: string, options: RequestInit) => {
    const name = /\/sounds\/(.*)\.mp3/.exec(url)?.[1]
    return name ? new Response(name) : fetch(url, options)
  }
  /** Whatever moves needs its time, and some sounds begin with it. */
  page.HTMLElement.prototype.animate = (_: unknown, {duration, delay = 0, iterations = 1}: Record<string, number>) => {
    let cancel = () => {}
    const finished = new Promise<void>((resolve, reject) => {
      cancel = () => reject(new Error('cancelled'))
      // An endless animation finishes only by `cancel`. Otherwise a delay of 100 and two rounds of
      // 300 take 700 ms.
      if (iterations < Infinity) setTimeout(resolve, delay + duration! * iterations)
    })
    // Keeps a cancelled animation that nobody awaits from becoming an unhandled rejection; whoever
    // awaits `finished` still gets the error.
    finished.catch(() => {})
    return {finished, cancel}
  }
}
