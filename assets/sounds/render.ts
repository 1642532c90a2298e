/**
 * Renders the sounds whose recipe has changed into `files/`, and takes out those that are no
 * longer in the manifest. `npx tsx assets/sounds/render.ts [id...]` renders the given ids anew,
 * which a change to the instruments or to this file needs.
 */
import {execFile} from 'node:child_process'
import {existsSync, mkdtempSync, readFileSync, readdirSync, rmSync, statSync, writeFileSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import {promisify} from 'node:util'
import {sounds} from '../sounds'
import {fingerprint} from './fingerprint'
import {arrange} from './music'
import {midiFile, type Part} from './midi'
import {readNotes} from './notation'
import type {Recipe} from './recipe'
import {rate} from './synth'

/**
 * Starts a program with its arguments as a list, without a shell, and rejects when it fails.
 */
const run = promisify(execFile)
const soundFont = process.env['SOUND_FONT'] ?? '/usr/share/sounds/sf2/FluidR3_GM.sf2'
const files = join(import.meta.dirname, 'files')
const temporary = mkdtempSync(join(tmpdir(), 'sounds-'))
/**
 * Numbers the files of `perform`. Several performances run at once, and the count goes up before
 * the first `await`, so no two share a name.
 */
let count = 0

type Stereo = [left: Float32Array, right: Float32Array]

/** Plays notes on the sound font. */
async function perform(parts: Part[], secondsPerStep: number): Promise<Stereo> {
  const name = join(temporary, String(count++))
  writeFileSync(`${name}.mid`, midiFile(parts, secondsPerStep))
  await run('fluidsynth', ['-ni', '-q', '-g', '0.5', '-r', String(rate), '-T', 'raw', '-O', 'float', '-F', `${name}.raw`, soundFont, `${name}.mid`])
  const bytes = readFileSync(`${name}.raw`)
  // Views the bytes as floats without copying them. The offset matters because a Buffer may be a
  // window into a larger block of memory. Left and right samples alternate.
  const both = new Float32Array(bytes.buffer, bytes.byteOffset, bytes.length / 4)
  const side = (offset: number) => Float32Array.from({length: both.length / 2}, (_, index) => both[index * 2 + offset]!)
  return [side(0), side(1)]
}

/**
 * Gives the raw sound of a recipe, not yet at its final loudness; layers call it again for each of
 * their recipes.
 */
async function sound(recipe: Recipe): Promise<Stereo> {
  switch (recipe.kind) {
    case 'wave': {
      const mono = recipe.make()
      // Both sides are the same array. That works because `level` and `trim` return new arrays
      // instead of writing into the old ones.
      return [mono, mono]
    }
    case 'notes': {
      const parts = recipe.lines.map(line => {
        const [instrument, phrase] = line.split(': ') as [string, string]
        return {instrument, notes: readNotes(phrase), volume: 100, reverb: 60}
      })
      return perform(parts, 1 / recipe.stepsPerSecond)
    }
    case 'music': {
      const {parts, steps, secondsPerStep} = arrange(recipe.track)
      if (!recipe.loop) return perform(parts, secondsPerStep)
      // Played twice, and the second time kept: the last notes ring on into the first ones.
      const again = parts.map(part => ({...part, notes: [...part.notes, ...part.notes.map(note => ({...note, at: note.at + steps}))]}))
      // Samples in one round: 64 steps of 0.25 s are 16 s, or 705600 samples, and the slice keeps
      // 705600 up to 1411200.
      const length = Math.round(steps * secondsPerStep * rate)
      return (await perform(again, secondsPerStep)).map(side => side.slice(length, 2 * length)) as Stereo
    }
    case 'layers': {
      // Each layer is brought to the same loudness before it is mixed, so `gain` compares them
      // fairly, however loud their sources are.
      const played = await Promise.all(
        recipe.layers.map(async ({recipe: layer, after, gain}) => ({start: Math.round(after * rate), gain, sides: level(await sound(layer), 0.2)})),
      )
      const length = Math.max(...played.map(({start, sides}) => start + sides[0].length))
      return [0, 1].map(side => {
        const result = new Float32Array(length)
        for (const {start, gain, sides} of played) sides[side]!.forEach((value, index) => (result[start + index]! += value * gain))
        return result
      }) as Stereo
    }
  }
}

/** Brings the loudest quarter of a second to `target`, softly bending what would clip. */
function level([left, right]: Stereo, target: number): Stereo {
  const window = Math.round(rate / 4)
  let loudest = 0
  // Windows overlap, each starting a quarter of a window after the last. The sum is divided by a
  // full window even at the end, so a sound shorter than 0.25 s measures softer and is raised
  // more.
  for (let start = 0; start < left.length; start += window >> 2) {
    let sum = 0
    for (let index = start; index < Math.min(start + window, left.length); index++) sum += (left[index]! ** 2 + right[index]! ** 2) / 2
    loudest = Math.max(loudest, Math.sqrt(sum / window))
  }
  // Values below 0.6 stay as they are; above, they approach 0.93 without reaching full scale: 1.2
  // becomes about 0.91.
  const bend = (value: number) => (Math.abs(value) < 0.6 ? value : Math.sign(value) * (0.6 + 0.33 * Math.tanh((Math.abs(value) - 0.6) / 0.33)))
  // In silence `loudest` is 0, and dividing by 1 instead keeps the samples at 0 rather than NaN.
  const adjust = (value: number) => bend((value * target) / (loudest || 1))
  return [left.map(adjust), right.map(adjust)]
}

/** Cuts the silence off the end and lets the rest fade out. */
function trim([left, right]: Stereo): Stereo {
  let end = left.length
  // Both sides have to be quiet for a sample to go. The threshold is absolute, so `level` has to
  // run first.
  while (end > 0 && Math.abs(left[end - 1]!) < 0.004 && Math.abs(right[end - 1]!) < 0.004) end--
  // The last 0.08 s fade, or the whole sound if it is shorter.
  const fade = Math.min(rate * 0.08, end)
  const cut = (side: Float32Array) => side.slice(0, end).map((value, index) => value * Math.min(1, (end - index) / fade))
  return [cut(left), cut(right)]
}

async function render(id: string, recipe: Recipe): Promise<void> {
  const music = recipe.kind === 'music'
  // Music aims lower than effects. `loudness` scales the target: an effect at 0.4 aims at 0.08.
  let sides = level(await sound(recipe), (music ? 0.15 : 0.2) * (recipe.loudness ?? 1))
  // A loop keeps its exact length and gets no fade, or its end would no longer meet its beginning.
  if (!music || !recipe.loop) sides = trim(sides)
  // Less than 0.02 s left after trimming counts as silent.
  if (sides[0].length < rate / 50) throw new Error(`${id} is silent`)
  const raw = join(temporary, `${id}.f32`)
  const [left, right] = sides
  const samples = music ? left.length * 2 : left.length
  // Music alternates left and right samples, as the two channels given to ffmpeg expect; other
  // sounds are averaged into one channel.
  const data = Float32Array.from({length: samples}, (_, index) => (music ? sides[index % 2]![index >> 1]! : (left[index]! + right[index]!) / 2))
  writeFileSync(raw, new Uint8Array(data.buffer))
  const quality = music ? ['-ar', '24000', '-b:a', '48k'] : ['-ar', '32000', '-b:a', '56k']
  await run('ffmpeg', [
    '-y',
    '-v',
    'error',
    '-f',
    'f32le',
    '-ar',
    String(rate),
    '-ac',
    music ? '2' : '1',
    '-i',
    raw,
    ...quality,
    '-compression_level',
    '0',
    '-map_metadata',
    '-1',
    join(files, `${id.toLowerCase()}.mp3`),
  ])
  console.log(`${id}: ${(sides[0].length / rate).toFixed(1)} s`)
}

const statePath = join(files, 'recipes.json')
const rendered: Record<string, string> = existsSync(statePath) ? JSON.parse(readFileSync(statePath, 'utf8')) : {}

const requestedIds = process.argv.slice(2)
/**
 * Given ids are rendered even if nothing changed, and then no others are. Without ids, a new
 * fingerprint or a missing file is the reason to render.
 */
const waiting = Object.entries<Recipe>(sounds).filter(([id, recipe]) =>
  requestedIds.length > 0 ? requestedIds.includes(id) : rendered[id] !== fingerprint(recipe) || !existsSync(join(files, `${id.toLowerCase()}.mp3`)),
)
// Six workers empty one queue. `shift` runs without a pause between looking and taking, so no
// sound is rendered twice.
await Promise.all(
  Array.from({length: 6}, async () => {
    for (let next = waiting.shift(); next; next = waiting.shift()) {
      await render(...next)
      // Noted after `render` has finished, so a sound that failed is not recorded as up to date.
      rendered[next[0]] = fingerprint(next[1])
    }
  }),
)
for (const id of Object.keys(rendered)) if (!(id in sounds)) delete rendered[id]
// File names are the ids in lower case, so this way back works for ids written entirely in upper
// case.
for (const file of readdirSync(files)) if (file.endsWith('.mp3') && !(file.slice(0, -4).toUpperCase() in sounds)) rmSync(join(files, file))
// Sorted by id, because the order in which the workers finish varies.
writeFileSync(statePath, `${JSON.stringify(Object.fromEntries(Object.entries(rendered).sort()), null, 1)}\n`)
rmSync(temporary, {recursive: true})
const bytes = readdirSync(files).reduce((sum, file) => sum + statSync(join(files, file)).size, 0)
console.log(`${Object.keys(rendered).length} sounds, ${(bytes / 1e6).toFixed(2)} MB`)
