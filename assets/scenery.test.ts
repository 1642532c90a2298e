/*
 * Runs the drawing functions over every file that the tables list and examines the SVG text
 * itself, without rendering it. The names come from the tables, so a new place is covered at once.
 * Two further tests check that references resolve inside each shipped picture and that unknown
 * names give nothing.
 */
import {describe, expect, it} from 'vitest'
import {backgroundPicture, backgrounds, loadingScreenPicture, loadingScreens, sceneryPictures} from './scenery'

/**
 * Keeps the file entries of a record and drops its plain values, such as the name.
 */
const files = (record: object) =>
  Object.values(record).filter(value => typeof value === 'object') as {
    fileName: string
    width: number
    height: number
  }[]

describe('scenery', () => {
  it('draws every file of the tables in its own size, light enough for a phone', () => {
    const drawn = [
      ...backgrounds.flatMap(files).map(file => ({file, svg: backgroundPicture(file.fileName)})),
      ...loadingScreens.flatMap(files).map(file => ({file, svg: loadingScreenPicture(file.fileName)})),
    ]
    // Two equal drawings would mean that two names lead to the same picture, such as day and night
    // mixed up.
    expect(new Set(drawn.map(({svg}) => svg)).size).toBe(drawn.length)
    for (const {file, svg = ''} of drawn) {
      expect(svg, file.fileName).toContain(`width="${file.width}" height="${file.height}"`)
      expect(svg, file.fileName).not.toMatch(/undefined|NaN|<filter/)
      expect(svg.length, file.fileName).toBeLessThan(27_000)
    }
  })

  it('defines everything that a picture refers to', () => {
    for (const [name, draw] of Object.entries(sceneryPictures)) {
      const svg = draw()
      const ids = new Set([...svg.matchAll(/ id="([^"]+)"/g)].map(([, id]) => id))
      for (const [, id] of svg.matchAll(/(?:href="|url\()#([^")]+)/g)) expect(ids, name).toContain(id)
    }
  })

  it.each([
    'brindlemoor_large.png',
    'nowhere_large_day.png',
    'brindlemoor_small_day.wide.png',
    '../brindlemoor_large_day.png',
  ])('has no background %s', name => {
    expect(backgroundPicture(name)).toBeUndefined()
  })
})
