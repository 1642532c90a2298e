/**
 * Opens every row of the gallery once on a phone, upright and then turned on its side, so that a screen or dialog that
 * only works in a browser is found.
 * `ROWS=settings` opens only those whose names match.
 */
import {availableParallelism} from 'node:os'
import {expect, onTestFinished, test} from 'vitest'
import type {Look} from './gallery/lane.ts'
import {report} from './gallery/tour.ts'
import {openPhoneGallery, PHONE_LOOK} from './phones/gallery.ts'

const LANES = Math.min(8, availableParallelism())
/** A tablet on its side has the layout of wide windows, which browsers show without system bars and keyboard. */
const TABLET_LOOK = {...PHONE_LOOK, width: 1180, height: 820}
const ON_TABLETS = /^game-(screen|chat|controls|over)\./

test('every row of the gallery opens on a phone, without an error and with everything in its place', async () => {
  const gallery = await openPhoneGallery('android', LANES)
  onTestFinished(() => gallery.close())
  const names = gallery.rows.map(({name}) => name).filter(name => name.match(process.env.ROWS ?? ''))
  expect(names).not.toEqual([])

  async function findFaults(rows: readonly string[], look: Look) {
    const results = await gallery.tour(rows, look)
    // With every lane busy a row can run out of patience, so findings count only if a second opening has them too.
    const suspects = results.filter(({findings}) => findings.length)
    if (suspects.length) console.warn('Opened again:', suspects.flatMap(report))
    const confirmed = await gallery.tour(
      suspects.map(({name}) => name),
      look,
    )
    return confirmed.flatMap(report)
  }
  const onPhone = await findFaults(names, PHONE_LOOK)
  const onTablet = await findFaults(
    names.filter(name => ON_TABLETS.test(name)),
    TABLET_LOOK,
  )
  expect([...onPhone, ...onTablet]).toEqual([])
}, 1_200_000)
