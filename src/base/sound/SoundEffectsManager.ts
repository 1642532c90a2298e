import {config} from '~/base/config'
import {Logger} from '~/base/logger'
import {silence, type SoundPlayer} from '~/base/sound/playback'
import {GRID_SOUNDS, SOUNDS, type Sound} from '~assets/out/sounds'

interface SoundSettings {
  readonly soundEffects: boolean
  readonly backgroundMusic: boolean
  readonly legacyMusic: boolean
  readonly soundEffectVolume: number
  readonly musicVolume: number
}

const PRELOADED: readonly Sound[] = [SOUNDS.TAP, SOUNDS.MESSAGE, SOUNDS.WEREWOLF, SOUNDS.ROOSTER, SOUNDS.VOTING_STARTS]
const LOUDNESS: {readonly [sound in Sound]?: number} = {
  [SOUNDS.MESSAGE]: 0.4,
  [SOUNDS.AURA_SEER_SELECT]: 0.5,
  [SOUNDS.GUARDIAN_WOLF_SELECT]: 5,
}

const SILENT: SoundSettings = {
  soundEffects: false,
  backgroundMusic: false,
  legacyMusic: false,
  soundEffectVolume: 0,
  musicVolume: 0,
}
/** The player's own; silent until they are known. */
let chosen = SILENT
let isSilenced = false
/** Those in force. */
let settings = SILENT
const preloaded = new Map<Sound, SoundPlayer>()
let graveTaps = 0
/** Covered screens go on, and several may show the same thing at once: what they play at the same moment is heard once. */
const justPlayed = new Set<Sound>()
const SAME_MOMENT_MS = 10

/** The music last asked for, also while music is off. */
let requested: Sound | undefined
let current: {readonly track: Sound; player?: SoundPlayer} | undefined
/** The music being loaded. A load that has been replaced here by the time it ends is not played. */
let loading: {readonly track: Sound} | undefined
let inBackground = false

async function load(sound: Sound) {
  try {
    return await SoundEffectsManager.playback.load(sound)
  } catch (error) {
    Logger.logErrorDev(`The sound ${sound} could not be loaded`, error)
  }
}

const effectVolume = (sound: Sound) => ((LOUDNESS[sound] ?? 0.7) * settings.soundEffectVolume) / config.soundVolumeMax
const musicVolume = () => settings.musicVolume / config.soundVolumeMax

async function playOnce(sound: Sound, volume: number) {
  const player = await load(sound)
  player?.setVolume(volume)
  player?.play(() => player.release())
}

function endMusic() {
  current?.player?.stop()
  current?.player?.release()
  current = undefined
}

function playCurrent() {
  const music = current
  if (!settings.backgroundMusic || inBackground) return
  music?.player?.play(() => {
    music.player?.release()
    music.player = undefined
  })
}

async function changeMusic(track: Sound, loop: boolean) {
  const request = {track}
  loading = request
  const player = await load(track)
  if (loading !== request) return player?.release()
  loading = undefined
  endMusic()
  if (!player) return
  current = {track, player}
  player.setLoop(loop)
  player.setVolume(musicVolume())
  playCurrent()
}

/** The short sounds of the game and its one piece of background music. */
export class SoundEffectsManager {
  /** Injected at start; without it the game is silent. */
  static playback = silence

  static setSettings(changed?: SoundSettings) {
    if (!changed) return
    const {soundEffects, backgroundMusic, legacyMusic, soundEffectVolume, musicVolume} = changed
    chosen = {soundEffects, backgroundMusic, legacyMusic, soundEffectVolume, musicVolume}
    if (!isSilenced) settings = chosen
  }

  /** While silenced, nothing is played, and changed settings wait. */
  static setSilenced(silenced: boolean) {
    isSilenced = silenced
    settings = silenced ? SILENT : chosen
    if (silenced) SoundEffectsManager.stopMusic()
  }

  static async loadSounds() {
    for (const sound of PRELOADED) {
      const player = await load(sound)
      if (player) preloaded.set(sound, player)
    }
  }

  static async playEffect(sound: Sound) {
    if (!settings.soundEffects || justPlayed.has(sound)) return
    justPlayed.add(sound)
    setTimeout(() => justPlayed.delete(sound), SAME_MOMENT_MS)
    const ready = preloaded.get(sound)
    if (!ready) return playOnce(sound, effectVolume(sound))
    ready.setVolume(effectVolume(sound))
    ready.play()
  }

  /** The first two taps on graves stay silent: they are found by those who keep trying. */
  static async playGridSound(seat: number) {
    if (!settings.soundEffects || ++graveTaps < 3) return
    const sound = GRID_SOUNDS[seat]
    if (sound) await playOnce(sound, effectVolume(sound))
  }

  static async startMusic(track: Sound, loop = true) {
    requested = track === SOUNDS.MUSIC_MAIN && settings.legacyMusic ? SOUNDS.MUSIC_MAIN_LEGACY : track
    if (!settings.backgroundMusic || requested === loading?.track) return
    if (requested === current?.track) loading = undefined
    else await changeMusic(requested, loop)
  }

  static async activateMusic() {
    if (requested && requested !== loading?.track && !current?.player?.isPlaying()) await changeMusic(requested, true)
  }

  static changeMusicVolume(volume: number) {
    current?.player?.setVolume(volume / config.soundVolumeMax)
  }

  static stopMusic() {
    loading = undefined
    endMusic()
  }

  static pauseMusic() {
    inBackground = true
    current?.player?.pause()
  }

  static resumeMusic() {
    inBackground = false
    playCurrent()
  }

  static isPlayingMainMusic() {
    const isMain = current?.track === SOUNDS.MUSIC_MAIN || current?.track === SOUNDS.MUSIC_MAIN_LEGACY
    return isMain && !!current?.player?.isPlaying()
  }
}
