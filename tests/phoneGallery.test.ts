/**
 * Opens every row of the gallery once on a phone, so that a screen or dialog that only works in a browser is found.
 * `ROWS=settings` opens only those whose names match.
 */
import {availableParallelism} from 'node:os'
import {expect, onTestFinished, test} from 'vitest'
import {report} from './gallery/tour.ts'
import {openPhoneGallery, PHONE_LOOK} from './phones/gallery.ts'

const LANES = Math.min(8, availableParallelism())

test('every row of the gallery opens on a phone, without an error and with everything in its place', async () => {
  const gallery = await openPhoneGallery('android', LANES)
  onTestFinished(() => gallery.close())
  const names = gallery.rows.map(({name}) => name).filter(name => name.match(process.env.ROWS ?? ''))
  expect(names).not.toEqual([])

  const results = await gallery.tour(names, PHONE_LOOK)
  // With every lane busy a row can run out of patience, so findings count only if a second opening has them too.
  const suspects = results.filter(({findings}) => findings.length)
  if (suspects.length) console.warn('Opened again:', suspects.flatMap(report))
  const confirmed = await gallery.tour(
    suspects.map(({name}) => name),
    PHONE_LOOK,
  )
  expect(confirmed.flatMap(report)).toEqual([])
}, 1_200_000)
