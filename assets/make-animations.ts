/*
 * Builds all animations in memory, writes them as compact JSON into one folder for browsers and on
 * request a second one for phones, then generates the modules that list them. Building comes
 * first, so a builder that throws leaves the previous output untouched.
 */
import {mkdirSync, rmSync, writeFileSync} from 'node:fs'
import {join} from 'node:path'
import type {Maker} from './maker'

/** `/animations/<name>.json` for browsers, the same files for phones, and the table of all names. */
export const animationMaker: Maker = {
  name: 'animations',
  inputs: [
    'make-animations.ts',
    'animations.ts',
    'animations',
    'sources.ts',
    '../node_modules/@iconify-json/game-icons/package.json',
  ],
  async make(out, {phones}) {
    const [{animations}, {compact}] = await Promise.all([import('./animations'), import('./animations/lottie')])
    const built = Object.entries(animations).map(([name, make]) => [name, make()] as const)
    const folders = [join(out, 'app/animations'), ...(phones ? [join(out, 'phones/animations')] : [])]
    for (const folder of folders) {
      // Emptying the folder drops animations that have left the list; `force` lets the first run
      // pass, when there is no folder yet.
      rmSync(folder, {recursive: true, force: true})
      mkdirSync(folder, {recursive: true})
      for (const [name, lottie] of built) writeFileSync(join(folder, `${name}.json`), compact(lottie))
    }
    // `op` is the last frame and `fr` the frames per second: 90 frames at 60 give 1500
    // milliseconds.
    writeFileSync(
      join(out, 'animations.ts'),
      `// Made by "npm run assets".\n/** Every animation that ships with the app, with its length in milliseconds. */\nexport const lottieAnimations = {\n${built.map(([name, {op, fr}]) => `  ${name}: ${Math.round((op / fr) * 1000)},\n`).join('')}} as const\n\nexport type AnimationName = keyof typeof lottieAnimations\n`,
    )
    if (!phones) return
    const rows = built.map(([name]) => `  ${name}: require('./animations/${name}.json'),\n`).join('')
    writeFileSync(
      join(out, 'phones/animations.ts'),
      `// Made by "npm run assets -- --phones".\nimport type { AnimationName } from '../animations'\n\nexport const animationFiles: Readonly<Record<AnimationName, object>> = {\n${rows}}\n`,
    )
  },
}
