/*
 * Runs every maker whose inputs have changed since its last run, one after another, and leaves the
 * others alone. A maker's state is one SHA-1 over `maker.ts` and its own inputs, kept in
 * `out/fingerprints.json`; a differing or absent entry, or `--force`, makes it run again.
 */
import {createHash} from 'node:crypto'
import {existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync} from 'node:fs'
import {join} from 'node:path'
import {glyphMaker} from './glyphs'
import {animationMaker} from './make-animations'
import {drawingMaker, pictureMaker} from './make-pictures'
import {soundMaker} from './make-sounds'
import type {Maker} from './maker'

/** One line for each maker. */
const makers: Maker[] = [pictureMaker, drawingMaker, glyphMaker, animationMaker, soundMaker]

const here = import.meta.dirname
const out = join(here, 'out')
const phones = process.argv.includes('--phones')
const force = process.argv.includes('--force')

function addToHash(hash: ReturnType<typeof createHash>, path: string): void {
  if (!existsSync(path)) {
    hash.update(`${path} is missing`)
  } else if (statSync(path).isDirectory()) {
    // The order that readdirSync gives is not promised, so names are sorted; otherwise the same
    // files could give another hash.
    for (const name of readdirSync(path).sort()) addToHash(hash, join(path, name))
  } else {
    hash.update(path.slice(here.length)).update(readFileSync(path))
  }
}

function fingerprint(maker: Maker): string {
  const hash = createHash('sha1')
  for (const input of ['maker.ts', ...maker.inputs]) addToHash(hash, join(here, input))
  return hash.digest('hex')
}

mkdirSync(out, {recursive: true})
const statePath = join(out, 'fingerprints.json')
const fingerprints: Record<string, string> = existsSync(statePath) ? JSON.parse(readFileSync(statePath, 'utf8')) : {}

for (const maker of makers) {
  const current = fingerprint(maker)
  const key = phones ? `${maker.name} for phones` : maker.name
  if (fingerprints[key] === current && !force) continue
  const started = performance.now()
  await maker.make(out, {phones})
  fingerprints[key] = current
  // Saved after each maker, so that a later one that throws does not cost the finished ones their
  // entries.
  writeFileSync(statePath, JSON.stringify(fingerprints, null, 1))
  console.log(`${maker.name}: ${Math.round(performance.now() - started)} ms`)
}
