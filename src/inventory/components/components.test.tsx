/*
 * Checks what the inventory's pictures and cells put on the page, by rendering them into a DOM and
 * reading image names, styles and text back. Images do not load by themselves here, so the tests
 * fire load and error events by hand and move a fake clock for the waits between attempts. The
 * small helpers at the top turn the document's images into a list of plain names, in document
 * order, which most expectations on figures compare.
 */
import {act, fireEvent, render, screen} from '@testing-library/react'
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import {Provider} from '~/base/react'
import {ImageInfo} from '~/core/records/imageInfo'
import {AvatarImage, AvatarImageAnimated, Gravestone} from '~/inventory/components/AvatarImage'
import {InventoryItemCell, type InventoryItemCellProps} from '~/inventory/components/InventoryItemCell'
import {talismanFrame} from '~/inventory/components/TalismanImage'
import {Avatar} from '~/inventory/records/avatar'
import {BodyPaint} from '~/inventory/records/avatarItem'
import {createStore} from '../../../tests/visitHub'

// Must be in place before a component renders, or its retry timers would run on the real clock and
// pass() could not move them.
beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})
/**
 * The async variant also lets promises settle between timers, and act applies the resulting React
 * updates before the next expectation.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
/**
 * Each picture is twice as high as wide: file('hat') is hat.png with 100 by 200.
 */
const file = (fileName: string, width = 100) =>
  new ImageInfo({fileName: `${fileName}.png`, width, height: 2 * width}, 'avatars')
const images = () => [...document.querySelectorAll('img')]
const names = () => images().map(({src}) => /([^/@]+)(@\dx)?\.\w+$/.exec(src)![1])
const figure = new Avatar({renderedAvatarImage: file('whole')})

describe('a figure', () => {
  // The expected names are in document order. In the first case the added hat is not drawn, since
  // the rendered picture stands for the whole figure.
  it.each([
    ['is one picture where the server has drawn it', figure.copy({hat: file('hat')}), ['whole']],
    [
      'is its layers otherwise, worn by a traveller when nobody knows its body',
      new Avatar({hat: file('hat'), hair: file('hair')}),
      ['avatar_traveller', 'hair', 'hat'],
    ],
    ['is a traveller when nobody knows its look', new Avatar(), ['avatar_traveller']],
    ['is not drawn without an avatar', undefined, []],
  ])('%s', (_, avatar, drawn) => {
    render(<AvatarImage avatar={avatar} width={100} height={100} />)
    expect(names()).toEqual(drawn)
  })

  // The body is given at 120 and at 40 pixels, yet both must come out at the same share of the
  // width.
  it('shares one scale: large pictures, small ones and gravestones', () => {
    const paint = new BodyPaint({
      bodyImageLarge: {fileName: 'body.png', width: 120, height: 120},
      bodyImageSmall: {fileName: 'body.png', width: 40, height: 40},
    })
    render(
      <>
        <AvatarImage avatar={new Avatar({bodyPaint: paint})} width={200} height={200} />
        <AvatarImage avatar={new Avatar({bodyPaint: paint})} width={200} height={200} isLarge={false} />
        <AvatarImage avatar={new Avatar({renderedAvatarImage: file('whole', 40)})} width={200} height={200} />
        <Gravestone gravestone={file('stone', 120)} width={200} height={200} />
        <Gravestone gravestone={file('stone', 120)} width={200} height={200} isHidden />
      </>,
    )
    // Five elements give four pictures: three figures at 50% and one gravestone at 65%. The hidden
    // gravestone adds none.
    expect(images().map(({style}) => style.width)).toEqual(['50%', '50%', '50%', '65%'])
  })

  it('is a traveller while its picture cannot be had, which is asked for six times', async () => {
    render(<AvatarImage avatar={figure} width={100} height={100} />)
    const whole = () => images().find(({src}) => src.includes('whole'))!
    // Collects image elements, not addresses: a new attempt shows as a new element, even if its
    // name stays the same.
    const seen = new Set()
    // The first five waits each end in another attempt, which with the first request makes six.
    // The last minute is there to show that no further one follows.
    for (const wait of [1000, 4000, 5000, 5000, 5000, 60_000]) {
      seen.add(whole())
      fireEvent.error(whole())
      expect(names()).toEqual(['avatar_traveller', 'whole'])
      // Stopping one millisecond short proves that the failed element is not replaced early; the
      // next pass() completes the wait.
      await pass(wait - 1)
      expect(seen.has(whole())).toBe(true)
      await pass(1)
    }
    expect(seen.size).toBe(6)
    // A picture that arrives after failures still takes over, and the traveller goes.
    fireEvent.load(whole())
    expect(names()).toEqual(['whole'])
  })

  it('keeps its old look until the new one is complete', () => {
    const wearing = (hat: string) => (
      <AvatarImage avatar={new Avatar({hair: file(`hair_${hat}`), hat: file(hat)})} width={100} height={100} />
    )
    const {rerender} = render(wearing('cap'))
    // Both looks can be in the document at once, so what counts as seen is what has no aria-hidden
    // ancestor.
    const inSight = () => names().filter((_, index) => !images()[index]!.closest('[aria-hidden=true]'))
    rerender(wearing('crown'))
    // Old and new look share the name avatar_traveller. The last match is taken because the new
    // look comes later in the document.
    const load = (name: string) => fireEvent.load(images()[names().lastIndexOf(name)]!)
    load('crown')
    expect(inSight()).toEqual(['avatar_traveller', 'hair_cap', 'cap'])
    load('hair_crown')
    load('avatar_traveller')
    // The count of 3 shows that the old look has been removed, not just hidden.
    expect([inSight(), names().length]).toEqual([['avatar_traveller', 'hair_crown', 'crown'], 3])
  })

  it('comes in once, when all of it is there or cannot be had', () => {
    const draw = (avatar: Avatar) => (
      <AvatarImageAnimated
        avatar={avatar}
        width={100}
        height={100}
        animation={3}
        time={300}
        containerStyle={{zIndex: 7}}
      />
    )
    // This figure has three pictures: the traveller, the hair and the hat. Two loaded ones must
    // leave it invisible.
    const {container, rerender} = render(draw(new Avatar({hair: file('hair'), hat: file('hat')})))
    const opacity = () => getComputedStyle(container.firstElementChild!).opacity
    expect(opacity()).toBe('0')
    fireEvent.load(images()[0]!)
    fireEvent.load(images()[1]!)
    expect(opacity()).toBe('0')
    // A failure settles a picture as well as a load does; otherwise one missing file would keep
    // the figure invisible for good.
    fireEvent.error(images()[2]!)
    expect(opacity()).not.toBe('0')
    // A change of avatar after the entrance must not hide the figure again.
    rerender(draw(figure))
    expect(opacity()).not.toBe('0')
  })
})

// The rows sit at the edges of the steps: 10 still has the first frame and 10.5 the second, while
// the reworked frames change between 79 and 80 and stay at 08 up to 500. The inverted frame is
// expected at each strength.
it.each([
  [10, 'talisman_01', 'talisman_reworked_01'],
  [10.5, 'talisman_02', 'talisman_reworked_01'],
  [15, 'talisman_03', 'talisman_reworked_01'],
  [25, 'talisman_05', 'talisman_reworked_02'],
  [79, 'talisman_05', 'talisman_reworked_07'],
  [80, 'talisman_05', 'talisman_reworked_08'],
  [500, 'talisman_05', 'talisman_reworked_08'],
])('a talisman of strength %d', (strength, first, reworked) => {
  expect([
    talismanFrame(strength, false, false),
    talismanFrame(strength, false, true),
    talismanFrame(strength, true, true),
  ]).toEqual([first, reworked, 'talisman_inverted'])
})

describe('a cell', () => {
  // The state is spread after the defaults, so a case can override them, and each drawing gets a
  // fresh store.
  const draw = (state: Partial<InventoryItemCellProps>) =>
    render(
      <Provider store={createStore()}>
        <InventoryItemCell rarity="EPIC" accessibilityLabel="Hat" {...state}>
          {null}
        </InventoryItemCell>
      </Provider>,
    ).container

  // A price of -1 means not sold in that currency, so the cell goes on to the next: -1 gold and 3
  // roses show '3'. With 120 gold and 3 roses just '120' appears. 'Equipped3' is the label and the
  // count read as one text.
  it.each<[string, Partial<InventoryItemCellProps>, string]>([
    ['with nothing to say', {itemHidden: true, favorite: true, playerOwnsItem: true}, ''],
    ['sold for gold and roses', {silverPrice: 120, rosePrice: 3}, '120'],
    ['not sold for gold', {silverPrice: -1, rosePrice: 3, gemPrice: 0}, '3'],
    ['not sold at all', {silverPrice: -1, rosePrice: -1, gemPrice: -1}, ''],
    ['owned and worn', {count: 3, equipped: true}, 'Equipped3'],
    ['for later', {minLevel: 20, silverPrice: 0}, '20'],
  ])('%s', (_, state, words) => {
    expect(draw(state).textContent).toBe(words)
  })

  it('tells a tap on the item from one on its offer', () => {
    const handleClick = vi.fn()
    const handleShowLimitedInfo = vi.fn()
    draw({handleClick, handleShowLimitedInfo})
    fireEvent.click(screen.getByRole('button', {name: 'Part of a limited offer'}))
    // The offer's button lies within the cell, so its tap must not reach the item's handler too.
    expect([handleClick.mock.calls.length, handleShowLimitedInfo.mock.calls.length]).toEqual([0, 1])
    fireEvent.click(screen.getByRole('button', {name: 'Hat'}))
    // The empty argument list is part of the check: the press event must not be handed on to
    // handleClick.
    expect(handleClick).toHaveBeenCalledWith()
  })
})
