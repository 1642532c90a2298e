/** The entry of the gallery's phone bundle: the app, and what `tests/phones/` calls in it. */
import '../../index'
import {probes} from '~/gallery/probes'
import type {Driver, Finding} from '~/gallery/row'
import {rows} from '~/gallery/rows'
import {closeRow, installRunner, openRow} from '~/gallery/runner'
import {hasTextFault} from '~/gallery/textFaults'

interface PhoneScreen {
  texts(): string[]
  brokenPictures(): string[]
}

const phoneRows = rows.filter(({steps}) => !steps.some(step => step.isBrowserOnly))

const gallery = {
  names: phoneRows.map(({name}) => name),
  close: closeRow,
  async open(name: string, driver: Driver, screen: PhoneScreen): Promise<Finding[]> {
    const row = phoneRows.find(each => each.name === name)!
    const {findings, allowed} = await openRow(row, {dark: false, language: 'en'}, driver)
    findings.push(...probes.logged)
    for (const message of screen.texts().filter(hasTextFault)) findings.push({kind: 'text', message})
    for (const message of new Set(screen.brokenPictures())) findings.push({kind: 'picture', message})
    return findings.filter(({kind}) => !allowed.includes(kind))
  },
}
export type PhoneGallery = typeof gallery

installRunner()
Object.assign(globalThis, {gallery})
