import type {SoundPlayback, SoundPlayer} from '~/base/sound/playback'

/** Browsers play nothing before the player has touched the page; the output is made then. */
let output: AudioContext | undefined
const waiting = new Set<() => void>()

async function unlock() {
  if (output?.state === 'running') return
  try {
    output ??= new AudioContext()
    await output.resume()
  } catch {
    return // The browser allows no sound: the game goes on without.
  }
  for (const start of waiting) start()
  waiting.clear()
}
for (const touch of ['pointerdown', 'pointerup', 'touchend', 'keydown'])
  window.addEventListener(touch, unlock, {capture: true, passive: true})

const MUSIC_SECONDS = 10
const decoded = new Map<string, Promise<AudioBuffer>>()

/** As the files are: at a higher rate music would only take more memory, and the page a longer pause to take it over. */
const rateOf = (name: string) => (name.startsWith('music') ? 24000 : 32000)

async function fetchSound(name: string) {
  const answer = await fetch(`${import.meta.env.BASE_URL}sounds/${name}.mp3`)
  if (!answer.ok) throw new Error(`${answer.status} for the sound ${name}`)
  return new OfflineAudioContext(2, 1, rateOf(name)).decodeAudioData(await answer.arrayBuffer())
}

/** Effects are kept, for they come again and again. Music is large and lives as long as its player. */
function bufferOf(name: string) {
  const known = decoded.get(name)
  if (known) return known
  const buffer = fetchSound(name)
  decoded.set(name, buffer)
  buffer.then(
    ({duration}) => {
      if (duration > MUSIC_SECONDS) decoded.delete(name)
    },
    () => decoded.delete(name),
  )
  return buffer
}

function playerFor(buffer: AudioBuffer): SoundPlayer {
  const isMusic = buffer.duration > MUSIC_SECONDS
  let sounding: {source: AudioBufferSourceNode; gain: GainNode; startedAt: number} | undefined
  let volume = 1
  let loop = false
  let from = 0
  let begin: (() => void) | undefined

  function halt() {
    if (begin) waiting.delete(begin)
    begin = undefined
    if (!sounding || !output) return 0
    const {source, gain, startedAt} = sounding
    sounding = undefined
    source.onended = null
    gain.gain.setTargetAtTime(0, output.currentTime, 0.03)
    source.stop(output.currentTime + 0.2)
    return (output.currentTime - startedAt) % buffer.duration
  }

  function start(onEnd?: () => void) {
    if (!output) return
    const source = output.createBufferSource()
    const gain = output.createGain()
    const now = output.currentTime
    source.buffer = buffer
    source.loop = loop
    gain.gain.value = volume
    source.connect(gain)
    if (isMusic && !loop) {
      // A loop that is played once has no ending of its own: it fades.
      const fade = output.createGain()
      const end = now + buffer.duration - from
      fade.gain.setValueAtTime(1, Math.max(now, end - 2))
      fade.gain.linearRampToValueAtTime(0, end)
      gain.connect(fade).connect(output.destination)
    } else gain.connect(output.destination)
    const track = (sounding = {source, gain, startedAt: now - from})
    source.onended = () => {
      if (sounding === track) sounding = undefined
      onEnd?.()
    }
    source.start(0, from)
    from = 0
  }

  return {
    isPlaying: () => !!sounding || !!begin,
    setVolume(value) {
      volume = Math.min(1, Math.max(0, value))
      if (sounding && output) sounding.gain.gain.setTargetAtTime(volume, output.currentTime, 0.03)
    },
    setLoop(value) {
      loop = value
    },
    play(onEnd) {
      if (isMusic && (sounding || begin)) return
      if (output?.state === 'running') return start(onEnd)
      // An effect whose moment has passed is left out, music begins with the first touch.
      if (!isMusic) return onEnd?.()
      begin = () => {
        begin = undefined
        start(onEnd)
      }
      waiting.add(begin)
    },
    pause() {
      from = halt()
    },
    stop() {
      halt()
      from = 0
    },
    release() {
      halt()
    },
  }
}

export const soundPlayback: SoundPlayback = {
  load: async name => (typeof OfflineAudioContext === 'undefined' ? undefined : playerFor(await bufferOf(name))),
}
