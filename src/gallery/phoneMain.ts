/** The entry of the gallery's phone bundle: the app, and what `tests/phones/` calls in it. */
import '../../index'
// oxlint-disable-next-line no-restricted-imports
import {Animated} from 'react-native'
import {probes} from '~/gallery/probes'
import type {Driver, Finding, FindingKind} from '~/gallery/row'
import {rows} from '~/gallery/rows'
import {closeRow, installRunner, openRow, type OpenOptions} from '~/gallery/runner'
import {hasTextFault} from '~/gallery/textFaults'

interface PhoneScreen {
  texts(): string[]
  brokenPictures(): string[]
}

interface OpenedRow {
  readonly findings: Finding[]
  readonly allowed: readonly FindingKind[]
}

/**
 * `open` searches this same list, so each name that `gallery.rows` hands out can be found again.
 */
const phoneRows = rows.filter(({steps}) => !steps.some(step => step.isBrowserOnly))

const gallery = {
  rows: phoneRows.map(({name, feature, id}) => ({name, feature, id})),
  close: closeRow,
  async open(name: string, options: OpenOptions, driver: Driver, screen: PhoneScreen): Promise<OpenedRow> {
    // A name outside `phoneRows`, such as that of a browser-only row, gives undefined here, and
    // `openRow` throws while destructuring it.
    const row = phoneRows.find(each => each.name === name)!
    const {findings, allowed} = await openRow(row, options, driver)
    // `openRow` empties `logged` before its first step, so these findings belong to this row
    // alone. What is logged after this copy is not in the result.
    findings.push(...probes.logged)
    for (const message of screen.texts().filter(hasTextFault)) findings.push({kind: 'text', message})
    // The set turns a picture that is reported twice into one finding.
    for (const message of new Set(screen.brokenPictures())) findings.push({kind: 'picture', message})
    return {findings, allowed}
  },
}
export type PhoneGallery = typeof gallery

/** What enters later would otherwise be checked before it is there. */
const {delay} = Animated
// Every delay becomes 0, whatever its caller asked for. The original had to be taken out first, or
// the replacement would call itself without end.
Object.assign(Animated, {delay: () => delay(0)})

installRunner()
Object.assign(globalThis, {gallery})
