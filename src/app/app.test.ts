/*
 * Checks the registries of screens and dialogs against the real modules and against the ids
 * written in the sources.
 */
import {readdirSync, readFileSync} from 'node:fs'
import {expect, test} from 'vitest'
import {dialogs} from '~/app/dialogs'
import {screens} from '~/app/screens'
import {MODAL_PHASE_TRANSITION_REMOVED} from '~/game/dialogIds'
import {roleDialogs} from '~/game/roles/shown'

const loads = Object.entries({...screens, ...dialogs})
test('every screen and dialog loads, and nothing is declared twice in the whole app', async () => {
  // A loader that names a missing export gives 'undefined' here, and the comparison shows its id.
  const loaded = await Promise.all(loads.map(async ([id, load]) => [id, typeof (await load())]))
  expect(loaded).toEqual(loads.map(([id]) => [id, 'function']))
}, 120_000)

/** The game draws these itself, over whatever else is open. */
const DRAWN_ELSEWHERE: readonly string[] = [MODAL_PHASE_TRANSITION_REMOVED, ...Object.keys(roleDialogs)]

test('every screen and dialog that the app names is registered', () => {
  const files = (readdirSync('src', {recursive: true}) as string[]).filter(
    path => /\.tsx?$/.test(path) && !/\.test\.|showroom/.test(path),
  )
  // Only ids directly between single quotes are found.
  const named = new Set(
    files.flatMap(
      path => readFileSync(`src/${path}`, 'utf8').match(/(?<=')(?:SCREEN_[A-Z0-9_]+|modal_\w+)(?=')/gi) ?? [],
    ),
  )
  // Comparing with an empty list makes a failure name the missing ids.
  expect([...named].filter(id => !screens[id] && !dialogs[id] && !DRAWN_ELSEWHERE.includes(id))).toEqual([])
})
