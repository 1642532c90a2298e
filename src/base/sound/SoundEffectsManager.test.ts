/*
 * Plays the sound manager against a fake device and checks what is heard after each sequence of
 * calls. The device lists the players sounding now and counts those not given back, so a player
 * that is leaked or released twice shows up in `held`. Tests of overlapping loads make the device
 * slow and then let the files arrive in an order they choose.
 */
import {beforeEach, expect, test, vi} from 'vitest'
import {timeout} from '~/base/loads'
import type {SoundPlayback} from '~/base/sound/playback'
import {GRID_SOUNDS, SOUNDS} from '~assets/out/sounds'

/**
 * Both volumes are at the maximum, so the factor is 5 / 5 = 1: music plays at 1 and an effect at
 * its own loudness.
 */
const ON = {soundEffects: true, backgroundMusic: true, legacyMusic: false, soundEffectVolume: 5, musicVolume: 5}
const {MUSIC_MAIN, MUSIC_MAIN_LEGACY, MUSIC_DAY, MUSIC_NIGHT_GOOD} = SOUNDS

/** A device that tells what it plays. While it is `slow`, files come when they are told to. */
class Device implements SoundPlayback {
  slow = false
  played: string[] = []
  /** Players that have not been given back. */
  held = 0
  private loads = new Map<string, () => void>()
  private sounding = new Map<object, {name: string; volume: number; loop: boolean; end?: () => void}>()

  heard = () => [...this.sounding.values()].map(({name, volume, loop}) => `${name} ${volume}${loop ? ' loop' : ''}`)
  finish = () => {
    for (const [player, {end}] of this.sounding) {
      this.sounding.delete(player)
      end?.()
    }
  }
  arrive = async (name: string) => {
    this.loads.get(name)!()
    // A timer runs only after the pending promise callbacks, so the manager has dealt with the
    // file by the time this returns.
    await new Promise(done => setTimeout(done))
  }

  async load(name: string) {
    if (this.slow) await new Promise<void>(arrive => this.loads.set(name, arrive))
    if (name === 'broken') throw new Error('no such file')
    this.held++
    const {sounding} = this
    let volume = 1
    let loop = false
    const player = {
      isPlaying: () => sounding.has(player),
      setVolume(value: number) {
        volume = value
      },
      setLoop(value: boolean) {
        loop = value
      },
      play: (end?: () => void) => {
        this.played.push(name)
        // Volume and loop are copied here, so a test sees only what the manager set before it
        // called `play`.
        sounding.set(player, {name, volume, loop, end})
      },
      pause() {
        sounding.delete(player)
      },
      stop() {
        sounding.delete(player)
      },
      release: () => {
        this.held--
        sounding.delete(player)
      },
    }
    return player
  }
}

let sound: Device
let manager: typeof import('~/base/sound/SoundEffectsManager').SoundEffectsManager
beforeEach(async () => {
  // The manager keeps settings, grave taps and preloaded players in module variables; without a
  // fresh module they would carry over into the next test.
  vi.resetModules()
  manager = (await import('~/base/sound/SoundEffectsManager')).SoundEffectsManager
  manager.playback = sound = new Device()
})

test('nothing sounds before the settings are known, and the music asked for is remembered until it is switched on', async () => {
  await manager.playEffect(SOUNDS.TAP)
  await manager.startMusic(MUSIC_DAY, false)
  expect(sound.heard()).toEqual([])
  manager.setSettings(ON)
  // `activateMusic` loops whatever was asked for, hence `loop` below although the track was
  // requested without it.
  await manager.activateMusic()
  expect(sound.heard()).toEqual([`${MUSIC_DAY} 1 loop`])
})

test.each([
  [SOUNDS.COINS, 0.7],
  [SOUNDS.MESSAGE, 0.4],
  [SOUNDS.AURA_SEER_SELECT, 0.5],
  [SOUNDS.GUARDIAN_WOLF_SELECT, 5],
])("%s is played at %d of the player's volume and given back afterwards", async (effect, volume) => {
  manager.setSettings(ON)
  await manager.playEffect(effect)
  expect(sound.heard()).toEqual([`${effect} ${volume}`])
  sound.finish()
  expect(sound.held).toBe(0)
})

test('preloaded sounds stay; a sound that cannot be loaded is left out', async () => {
  manager.setSettings(ON)
  await manager.loadSounds()
  await manager.playEffect(SOUNDS.TAP)
  sound.finish()
  await manager.playEffect('broken' as typeof SOUNDS.TAP)
  // Outlasts the 10 ms in which a repeated tap would be dropped.
  await timeout(20)
  await manager.playEffect(SOUNDS.TAP)
  // The five are the preloaded players: playing one neither loads another nor releases it.
  expect([sound.held, sound.heard()]).toEqual([5, ['tap 0.7']])
})

test('what several screens play at the same moment is heard once', async () => {
  manager.setSettings(ON)
  // The second COINS is dropped because the first is noted before anything is awaited.
  await Promise.all([SOUNDS.COINS, SOUNDS.REWARD, SOUNDS.COINS].map(effect => manager.playEffect(effect)))
  expect(sound.heard()).toHaveLength(2)
})

test('graves sound from the third tap on, each in its own way; taps with effects off do not count', async () => {
  await manager.playGridSound(0)
  manager.setSettings(ON)
  // Seats 1 and 2 use up the silent taps and 3 is the third; 99 has no sound. Had the earlier tap
  // on seat 0 counted, seat 2 would already be heard.
  for (const seat of [1, 2, 3, 99, 24]) await manager.playGridSound(seat)
  expect(sound.played).toEqual([GRID_SOUNDS[3], GRID_SOUNDS[24]])
})

test('the older main theme takes the place of the main theme and counts as such; the same track is not started again', async () => {
  manager.setSettings({...ON, legacyMusic: true})
  await manager.startMusic(MUSIC_MAIN)
  await manager.startMusic(MUSIC_MAIN, false)
  expect([sound.played, manager.isPlayingMainMusic()]).toEqual([[MUSIC_MAIN_LEGACY], true])
})

test('the track asked for last is heard, whichever file comes first', async () => {
  manager.setSettings(ON)
  await manager.startMusic(MUSIC_MAIN)
  sound.slow = true
  void manager.startMusic(MUSIC_DAY)
  void manager.startMusic(MUSIC_NIGHT_GOOD)
  await sound.arrive(MUSIC_NIGHT_GOOD)
  await sound.arrive(MUSIC_DAY)
  // The day track no longer matches `loading` when it arrives and is released unplayed; the main
  // theme was released when the night track began. One player is left.
  expect([sound.heard(), sound.held]).toEqual([[`${MUSIC_NIGHT_GOOD} 1 loop`], 1])
})

test.each<[string, (it: typeof manager) => unknown, string[]]>([
  ['stopped', it => it.stopMusic(), []],
  ['switched back to what still plays', it => it.startMusic(MUSIC_MAIN), [`${MUSIC_MAIN} 1 loop`]],
])('music on its way that is %s does not begin', async (_, change, heard) => {
  manager.setSettings(ON)
  await manager.startMusic(MUSIC_MAIN)
  sound.slow = true
  void manager.startMusic(MUSIC_DAY)
  void change(manager)
  // Both changes clear `loading`, so the day track is released on arrival; only stopping also ends
  // the main theme.
  await sound.arrive(MUSIC_DAY)
  expect(sound.heard()).toEqual(heard)
})

test('music waits while the app is in the background, and stays silent once stopped or played to its end', async () => {
  manager.setSettings(ON)
  manager.pauseMusic()
  await manager.startMusic(MUSIC_DAY, false)
  expect(sound.heard()).toEqual([])
  manager.resumeMusic()
  expect(sound.heard()).toEqual([`${MUSIC_DAY} 1`])
  sound.finish()
  // The end of the track has released its player and cleared it, so there is nothing to resume.
  manager.resumeMusic()
  expect([sound.heard(), sound.held]).toEqual([[], 0])
  await manager.startMusic(MUSIC_MAIN)
  manager.stopMusic()
  manager.resumeMusic()
  expect(sound.heard()).toEqual([])
})
