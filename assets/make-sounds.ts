/*
 * Copies the folder of finished sound files for browsers and, if asked, for phones, then writes
 * the tables of names. The files come from the folder but the names from the keys of `sounds`, so
 * each key in lower case has to match an `.mp3` file there.
 */
import {cpSync, mkdirSync, rmSync, writeFileSync} from 'node:fs'
import {join} from 'node:path'
import type {Maker} from './maker'

/** Metro bundles what is required by a literal path, so the table is written out. */
function writePhoneTable(out: string, names: readonly string[]) {
  // Keys are in lower case like the values in `SOUNDS`, so such a value can be looked up here
  // directly.
  const rows = names.map(name => name.toLowerCase()).map(file => `  '${file}': require('./sounds/${file}.mp3'),\n`)
  writeFileSync(
    join(out, 'phones/sounds.ts'),
    `// Made by "npm run assets -- --phones".\n\nexport const soundFiles: Readonly<Record<string, number>> = {\n${rows.join('')}}\n`,
  )
}

/** `/sounds/<name>.mp3`, copied as `sounds/render.ts` left them, and the tables of their names. */
export const soundMaker: Maker = {
  name: 'sounds',
  inputs: ['make-sounds.ts', 'sounds.ts', 'sounds/files'],
  async make(out, {phones}) {
    const {sounds} = await import('./sounds')
    for (const folder of [join(out, 'app/sounds'), ...(phones ? [join(out, 'phones/sounds')] : [])]) {
      rmSync(folder, {recursive: true, force: true})
      mkdirSync(folder, {recursive: true})
      cpSync(join(import.meta.dirname, 'sounds/files'), folder, {
        recursive: true,
        // The filter is asked about the source folder too, and must let it pass for anything to be
        // copied.
        filter: file => !file.endsWith('.json'),
      })
    }
    const names = Object.keys(sounds)
    if (phones) writePhoneTable(out, names)
    // The graves keep the order of their keys in `sounds`. `GRID_SOUNDS` is a list by seat, so
    // reordering those keys changes which seat gets which sound.
    const graves = names.filter(name => name.startsWith('GRAVE_'))
    writeFileSync(
      join(out, 'sounds.ts'),
      `// Made by "npm run assets".\n/** Every sound with the name of its file. */\nexport const SOUNDS = {\n${names
        .filter(name => !graves.includes(name))
        .map(name => `  ${name}: '${name.toLowerCase()}',\n`)
        .join(
          '',
        )}} as const\n\n/** What the grave on each seat sounds like. */\nexport const GRID_SOUNDS = ${JSON.stringify(
        graves.map(name => name.toLowerCase()),
      )
        .replaceAll('"', "'")
        .replaceAll(
          ',',
          ', ',
        )} as const\n\nexport type Sound = (typeof SOUNDS)[keyof typeof SOUNDS] | (typeof GRID_SOUNDS)[number]\n`,
    )
  },
}
