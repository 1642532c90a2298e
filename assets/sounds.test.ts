/*
 * Checks that the rendered MP3 files match the sound manifest, that notation is read correctly and
 * that the music can be arranged. Nothing is rendered here: the first two tests compare file
 * names, sizes and stored fingerprints with `sounds`, and the last one runs `arrange` on the music
 * recipes. When what a recipe plays has changed, `render.ts` has to run before these tests pass
 * again.
 */
import {readFileSync, readdirSync, statSync} from 'node:fs'
import {join} from 'node:path'
import {expect, it} from 'vitest'
import {config} from '~/base/config'
import {sounds} from './sounds'
import {fingerprint} from './sounds/fingerprint'
import {arrange} from './sounds/music'
import {readCurve, readNotes} from './sounds/notation'

const folder = join(import.meta.dirname, 'sounds/files')

it('has a rendered file for every sound and none besides, light enough to be committed', () => {
  const files = readdirSync(folder).filter(file => file.endsWith('.mp3'))
  expect(files.sort()).toEqual(
    Object.keys(sounds)
      .map(name => `${name.toLowerCase()}.mp3`)
      .sort(),
  )
  expect(files.reduce((sum, file) => sum + statSync(join(folder, file)).size, 0)).toBeLessThan(8e6)
  for (const file of files) expect(readFileSync(join(folder, file)).length, file).toBeGreaterThan(700)
})

it('has rendered every sound from its present recipe', () => {
  const rendered = JSON.parse(readFileSync(join(folder, 'recipes.json'), 'utf8'))
  expect(rendered).toEqual(Object.fromEntries(Object.entries(sounds).map(([id, recipe]) => [id, fingerprint(recipe)])))
})

it('reads notes: octaves and lengths hold, chords, rests and force', () => {
  // `e` takes over octave 4 and length 2, the rest moves the time from 4 to 6, and `d` takes
  // octave 3 from `bb3` in the same chord. The `!` and `/1` apply to the whole chord.
  expect(readNotes('c4/2 e . bb3+d!/1')).toEqual([
    {at: 0, length: 2, pitch: 60, force: 0.75},
    {at: 2, length: 2, pitch: 64, force: 0.75},
    {at: 6, length: 1, pitch: 58, force: 1},
    {at: 6, length: 1, pitch: 50, force: 1},
  ])
  expect(() => readNotes('h4')).toThrow('Not a pitch')
  expect(() => readCurve('0:1 0.5')).toThrow('Not a point: 0.5')
})

it('writes tracks that their instruments can play and that last as long as the usual night and day', () => {
  const {nightDurationInMs, dayDiscussionDurationInMs, dayVotingDurationInMs} = config.defaultGameSettings
  for (const [name, recipe] of Object.entries(sounds)) {
    if (recipe.kind !== 'music') continue
    const {parts, steps, secondsPerStep} = arrange(recipe.track)
    const needed =
      name === 'MUSIC_DAY'
        ? dayDiscussionDurationInMs + dayVotingDurationInMs
        : name.startsWith('MUSIC_NIGHT')
          ? nightDurationInMs
          : 0
    // Strictly longer than the phase. For other tracks `needed` is 0, so they just must not be
    // empty.
    expect(steps * secondsPerStep * 1000, name).toBeGreaterThan(needed)
    for (const note of parts.flatMap(part => part.notes)) {
      expect(note.pitch >= 20 && note.pitch <= 108, `${name}: ${note.pitch}`).toBe(true)
      // Checks the start alone; a note may ring past the end.
      expect(note.at, name).toBeLessThan(steps)
    }
  }
})
