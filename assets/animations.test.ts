/*
 * Checks the generated animations as data, without drawing them. The game's animations and the
 * emoji are built and searched as JSON text for signs of a failed number or an empty shape. The
 * path reader beneath them gets short strings whose corners can be worked out by hand.
 */
import {strFromU8, unzipSync} from 'fflate'
import {describe, expect, it} from 'vitest'
import {animations} from './animations'
import {emojiAnimation} from './animations/emoji'
import {compact} from './animations/lottie'
import {outlines} from './animations/path'
import {emojiNames} from './cosmetics/designs'

describe('animations', () => {
  it('are complete: every number is one, every layer is seen, and a phone reads them quickly', () => {
    for (const [name, make] of Object.entries(animations)) {
      const lottie = make()
      const text = compact(lottie)
      // JSON writes what is no number as null.
      expect(text.includes('null'), name).toBe(false)
      expect(text.length, name).toBeLessThan(27_000)
      // A layer that ends before it begins, or begins after the last frame, would never be drawn.
      for (const layer of lottie.layers as {ip: number; op: number}[])
        expect(layer.ip < layer.op && layer.ip < lottie.op, name).toBe(true)
    }
  })

  it('brings every emoji of the catalogue to life', () => {
    for (const name of emojiNames) {
      const files = unzipSync(emojiAnimation(name))
      expect(JSON.parse(strFromU8(files['manifest.json']!)).animations).toEqual([{id: 'emoji'}])
      // An empty list is valid JSON too, so keyframes and shapes that came out empty are looked
      // for by their text.
      expect(/null|"k":\[\]|"shapes":\[\]/.test(strFromU8(files['animations/emoji.json']!)), name).toBe(false)
    }
    expect(() => emojiAnimation('../secret')).toThrow()
  })
})

describe('outlines', () => {
  const corners = (data: string) => outlines(data).map(({v, c}) => [v.map(point => point.join()).join(' '), c])

  it.each([
    ['lines, also without a letter', 'M1 2 3 4H9V8l1-1z', [['1,2 3,4 9,4 9,8 10,7', true]]],
    [
      'pieces, the next from where the last began',
      'm10 10h5v5zm2 2h1v1',
      [
        ['10,10 15,10 15,15', true],
        ['12,12 13,12 13,13', false],
      ],
    ],
    ['arcs with flags that touch their neighbours', 'M0 0a5 5 0 0110 0', [['0,0 5,-5 10,0', false]]],
    ['an arc to where it stands: nothing', 'M4 4a5 5 0 010 0h1', [['4,4 5,4', false]]],
  ])('reads %s', (_, data, expected) => expect(corners(data)).toEqual(expected))

  it('mirrors the handle before a smooth curve', () => {
    // The handle at 4,8 mirrored at the corner 8,8 gives 12,8, which is 4,0 seen from that corner.
    expect(outlines('M0 0C0 4 4 8 8 8S16 4 16 0')[0]!.o).toEqual([
      [0, 4],
      [4, 0],
      [0, 0],
    ])
  })
})
