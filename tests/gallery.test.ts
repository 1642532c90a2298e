/** Every row of the gallery, in both layouts, and once more on the narrow one while its requests fail. */
import {availableParallelism} from 'node:os'
import {afterAll, beforeAll, expect, test} from 'vitest'
import {readNotes, notes} from './noteFields.ts'
import {idsWithoutRow, lookName, openGallery, report, USUAL_LOOKS} from './gallery/tour.ts'
import {unseenFields} from './unseenFields.ts'

const LANES = Math.min(8, availableParallelism())
const TOUR = {timeout: 40 * 60_000}

let gallery: Awaited<ReturnType<typeof openGallery>>
beforeAll(async () => {
  gallery = await openGallery(LANES)
}, 180_000)
afterAll(() => gallery?.close())

test('every screen and dialog has a row, and every row a name of its own', () => {
  expect(idsWithoutRow(gallery.ids, gallery.rows)).toEqual([])
  expect(idsWithoutRow([...gallery.ids, 'MODAL_PLANTED'], gallery.rows)).toEqual(['MODAL_PLANTED'])
  const names = gallery.rows.map(({name}) => name)
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([])
})

test('in a build, an HTML view grows with its content and runs its scripts outside the app’s origin', async () => {
  expect(await gallery.probeHtmlView()).toEqual({hasGrown: true, messages: [{origin: 'null'}]})
})

test('each planted fault is found, and nothing else', TOUR, async () => {
  const look = {...USUAL_LOOKS[0]!, patienceMs: 6000}
  const results = await gallery.tour(
    gallery.planted.map(({name}) => name),
    look,
    {failing: true},
  )
  const kindsOf = (row: string) =>
    results.filter(({name}) => name === row).flatMap(({findings}) => findings.map(({kind}) => kind))
  expect(gallery.planted.map(({name}) => [name, ...new Set(kindsOf(name))])).toEqual(
    gallery.planted.map(({name, feature: kind}) => [name, kind]),
  )
})

for (const look of USUAL_LOOKS)
  test(`nothing is wrong with any row at ${lookName(look)}`, TOUR, async () => {
    const options = {failing: look === USUAL_LOOKS[0]}
    const results = await gallery.tour(
      gallery.rows.map(({name}) => name),
      look,
      options,
    )
    // With every lane busy a row can run out of patience, so findings count only if a second opening has them too.
    const suspects = new Set(results.filter(({findings}) => findings.length).map(({name}) => name))
    if (suspects.size) console.warn('Opened again:', results.flatMap(report))
    const confirmed = await gallery.tour([...suspects], look, options)
    expect(confirmed.flatMap(report)).toEqual([])
  })

// The unit tests' share is known only after all of them: `npm test` runs them first.
test.runIf(notes)('each field of a record or event has had a value, in a row or in a unit test', async () => {
  const seenInTests = readNotes()
  const unseen = (await gallery.unseenFields()).filter(field => !seenInTests.has(field) && !unseenFields.has(field))
  expect(unseen, 'The local world should send it, or `unseenFields.ts` say why not').toEqual([])
})
