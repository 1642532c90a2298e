/** The entry of the gallery's phone bundle: the app, and what `tests/phones/` calls in it. */
import '../../index'
import {probes} from '~/gallery/probes'
import type {Driver, Finding} from '~/gallery/row'
import {rows} from '~/gallery/rows'
import {closeRow, installRunner, openRow} from '~/gallery/runner'
import {hasTextFault} from '~/gallery/textFaults'

const phoneRows = rows.filter(({steps}) => !steps.some(step => step.isBrowserOnly))

const gallery = {
  names: phoneRows.map(({name}) => name),
  close: closeRow,
  async open(name: string, driver: Driver, shownTexts: () => string[]): Promise<Finding[]> {
    const row = phoneRows.find(each => each.name === name)!
    const {findings, allowed} = await openRow(row, {dark: false, language: 'en'}, driver)
    const faultyTexts = shownTexts().filter(hasTextFault)
    findings.push(...probes.logged, ...faultyTexts.map(message => ({kind: 'text' as const, message})))
    return findings.filter(({kind}) => !allowed.includes(kind))
  },
}
export type PhoneGallery = typeof gallery

installRunner()
Object.assign(globalThis, {gallery})
