/*
 * Tests the shared controls through what a user sees and does: taps, held buttons, typing,
 * picking, links, the Tab order and numbers that change by themselves. The clock is fake and
 * starts from a fixed date; `pass` moves it inside `act`, so the screen has caught up before the
 * next check. `press` clicks a button by its name. Two tests about the keyboard focus go back to
 * the real clock in their first line.
 */
import {act, cleanup, fireEvent, render, screen} from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import {useState} from 'react'
import {View} from 'react-native'
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {InFrontContext} from '~/base/useIsInFront'
import {Counter} from '~/ui/indicators/Counter'
import {SilverCount} from '~/ui/indicators/CurrencyCounters'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {Dropdown} from '~/ui/inputs/Dropdown'
import {TextField} from '~/ui/inputs/Fields'
import {Icon} from '~/ui/pictures/Icon'
import {limitedWait} from '~/ui/buttons/busy'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedMarkdown} from '~/ui/Markdown'
import {Touchable} from '~/ui/buttons/Touchable'
import {QuantitySelector} from '~/ui/inputs/QuantitySelector'
import {ThemedText} from '~/ui/Text'
import {TimerView} from '~/ui/indicators/TimerView'
import {called} from '~/platform/fake/current'

beforeEach(() => {
  vi.useFakeTimers({shouldAdvanceTime: true})
  vi.setSystemTime(1_000_000_000_000)
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
/** A view holds no bare text. */
const words = <ThemedText>x</ThemedText>
/**
 * Awaiting an async `act` lets promises that the click has started settle before the next line
 * looks.
 */
const press = (name: string) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', {name}))
  })

describe('a tap', () => {
  // The number at the end of each case is how many sounds the tap may make. A control that does
  // nothing, or is disabled, stays silent like one with `noSound`.
  it.each([
    [
      'with its sound',
      <Touchable key="x" onPress={() => {}}>
        {words}
      </Touchable>,
      1,
    ],
    [
      'silent',
      <Touchable noSound key="x" onPress={() => {}}>
        {words}
      </Touchable>,
      0,
    ],
    ['on what does nothing', <Touchable key="x">{words}</Touchable>, 0],
    [
      'on what is disabled',
      <Touchable
        key="x"
        disabled
        onPress={() => {
          throw new Error('tapped')
        }}
      >
        {words}
      </Touchable>,
      0,
    ],
  ])('%s', async (_, piece, sounds) => {
    const play = vi.spyOn(SoundEffectsManager, 'playEffect')
    render(piece)
    await act(async () => {
      fireEvent.click(screen.getByText('x'))
    })
    expect(play).toHaveBeenCalledTimes(sounds)
  })
  it('says what a bare glyph does', () => {
    render(<Icon name="times" onPress={() => {}} />)
    expect(screen.getByRole('button', {name: 'Close'})).toBeTruthy()
  })
  // The second name tells whose drawing the first must show: its own, that of a glyph with another
  // name, or the one for 'unknown'.
  it.each([
    ['angle-down', 'angle-down'],
    ['jedi', 'jedi'],
    ['apple-alt', 'apple-whole'],
    ['no-such-glyph', 'unknown'],
  ])('may carry any glyph that a server names: %s', async (name, same) => {
    const pathOf = async (glyph: string) => {
      const {container, unmount} = render(<Icon name={glyph} />)
      // The path may come some time after the first render, so it is waited for, five seconds at
      // most.
      const path = await vi.waitUntil(() => container.querySelector('path')?.getAttribute('d'), 5000)
      unmount()
      return path
    }
    expect(await pathOf(name)).toBe(await pathOf(same))
    // Keeps the line above from passing for the wrong reason: if every name fell back to
    // 'unknown', both drawings would be equal as well.
    expect((await pathOf(name)) === (await pathOf('unknown'))).toBe(same === 'unknown')
  })
})

describe('a button', () => {
  it('buys once, however often it is tapped, and can be tapped again after a failure', async () => {
    // Lets the test end the purchase when it wants. It is set once `buy` has been called, so it
    // must not be used before the first tap.
    let fail!: (error: Error) => void
    // The rejection is caught here, so the button sees work that ends without an error. Its end is
    // what makes the button free again.
    const buy = vi.fn(() =>
      new Promise((_, reject) => {
        fail = reject
      }).catch(() => {}),
    )
    render(<MainButton title="Buy" onPress={buy} />)
    await press('Buy')
    await press('Buy')
    // The second tap came at once and the third comes while the button calls itself busy; neither
    // may reach `buy`.
    await pass(200)
    expect(screen.getByRole('button').getAttribute('aria-busy')).toBe('true')
    await press('Buy')
    expect(buy).toHaveBeenCalledTimes(1)
    await act(async () => fail(new Error('no gems')))
    expect(screen.getByRole('button').getAttribute('aria-busy')).toBe('false')
    await press('Buy')
    expect(buy).toHaveBeenCalledTimes(2)
  })
  it('waits as long as its work does, unless that waits for somebody else', async () => {
    const never = new Promise(() => {})
    const work = vi.fn((): unknown => never)
    render(<MainButton title="Buy" onPress={work} />)
    await press('Buy')
    await pass(45_000)
    await press('Buy')
    expect(work).toHaveBeenCalledTimes(1)
    cleanup()
    // The same endless work, now within `limitedWait`, which gives up before 20 seconds are over.
    // The mock keeps its count: one call from the first button and two from this one make three.
    work.mockImplementation(() => limitedWait(never))
    render(<MainButton title="Sign in" onPress={work} />)
    await press('Sign in')
    await pass(20_000)
    await press('Sign in')
    expect(work).toHaveBeenCalledTimes(3)
  })
})

describe('a quantity', () => {
  // Every value told to the owner, in order. The tests share the list, so it is emptied in place
  // before each.
  const values: number[] = []
  // Keeps the value as an owner would, so each step starts from the one before. A bound above 10
  // also allows typing the amount.
  function Shown({start = 1, max = 10}: {start?: number; max?: number}) {
    const [value, setValue] = useState(start)
    return (
      <QuantitySelector
        value={value}
        valueMin={1}
        valueMax={max}
        allowCustomAmount={max > 10}
        onValueChanged={next => {
          values.push(next)
          setValue(next)
        }}
      />
    )
  }
  beforeEach(() => {
    values.length = 0
  })
  it('goes on while it is held, faster and faster, and stays at its bound', async () => {
    render(<Shown />)
    const more = screen.getByRole('button', {name: 'More'})
    await act(async () => {
      fireEvent.mouseDown(more, {button: 0, buttons: 1})
    })
    // The waits get shorter by 10 ms each, and by the end of the three the value has gone from 1
    // to 4.
    await pass(200)
    await pass(190)
    await pass(180)
    expect(values).toEqual([2, 3, 4])
    // Many short waits instead of one long one: each ends its own `act`, so the selector is
    // rendered with its new value before time goes on.
    for (let i = 0; i < 60; i++) await pass(50)
    // At the bound the selector goes on telling 10. If it fell silent there, smaller numbers would
    // be among the last five.
    expect(new Set(values.slice(-5))).toEqual(new Set([10]))
    await act(async () => {
      fireEvent.mouseUp(more)
      // A browser sends a click after the button is let go; it must not add a step to those made
      // by holding.
      fireEvent.click(more)
    })
    const {length} = values
    await pass(1000)
    expect(values).toHaveLength(length)
    expect(more.getAttribute('aria-disabled')).toBe('true')
  })
  it('takes one step for each tap, and for each press of a screen reader, which touches nothing', async () => {
    render(<Shown />)
    await press('More')
    await press('More')
    await pass(1000)
    expect(values).toEqual([2, 3])
    const less = screen.getByRole('button', {name: 'Less'})
    // A tap by mouse is all three events and still one step, from 3 to 2. `press` sends the click
    // alone, as a screen reader does, and that has to count, too.
    await act(async () => {
      fireEvent.mouseDown(less, {button: 0, buttons: 1})
      fireEvent.mouseUp(less)
      fireEvent.click(less)
    })
    await pass(1000)
    expect(values).toEqual([2, 3, 2])
    await press('Less')
    expect(values).toEqual([2, 3, 2, 1])
  })
  it('can be typed', async () => {
    render(<Shown start={5} max={99} />)
    const field = screen.getByRole('textbox')
    // 250 is told as the bound, 99. An empty field is left empty and told to nobody, so that
    // another number can be typed; on leaving it, the lowest value, 1, is filled in and told.
    fireEvent.change(field, {target: {value: '250'}})
    fireEvent.change(field, {target: {value: ''}})
    expect((field as HTMLInputElement).value).toBe('')
    fireEvent.blur(field)
    expect([(field as HTMLInputElement).value, values]).toEqual(['1', [99, 1]])
  })
})

it('a dropdown tells what was picked; a tap beside it picks what was chosen before', async () => {
  const user = userEvent.setup({advanceTimers: vi.advanceTimersByTime})
  const picked = vi.fn()
  const {container} = render(
    <Dropdown value="a" options={{a: 'common_ok', b: 'Plain'}} width={100} handleChangeOption={picked} />,
  )
  await user.click(screen.getByRole('combobox', {name: 'OK'}))
  await user.click(screen.getByRole('option', {name: 'Plain'}))
  expect([picked.mock.calls, screen.queryAllByRole('option')]).toEqual([[['b']], []])
  await user.click(screen.getByRole('combobox'))
  await act(async () => {
    // The surface beside the options has neither role nor name, so it is found by being hidden
    // from screen readers and left out of the Tab order. The value is still 'a', since this test
    // never passes the picked 'b' back.
    fireEvent.click(container.querySelector('[aria-hidden][tabindex="-1"]')!)
  })
  expect(picked).toHaveBeenLastCalledWith('a')
})

describe('numbers that change', () => {
  it('a timer tells its end each second until a later date comes', async () => {
    const finished = vi.fn()
    const end = Date.now() + 2000
    const {rerender, unmount} = render(
      <TimerView endDate={end} formatString={time => time} handleTimerFinished={finished} />,
    )
    expect(screen.getByText('00:00:02')).toBeTruthy()
    await pass(1000)
    expect(screen.getByText('00:00:01')).toBeTruthy()
    expect(finished).not.toHaveBeenCalled()
    // Three seconds have passed by now for an end after two, so the end has been told more than
    // once.
    await pass(2000)
    expect(finished.mock.calls.length).toBeGreaterThanOrEqual(2)
    rerender(<TimerView endDate={end + 60_000} formatString={time => time} handleTimerFinished={finished} />)
    // Calls up to here belong to the old date; with the new one a minute later, none may follow.
    finished.mockClear()
    await pass(3000)
    expect(finished).not.toHaveBeenCalled()
    unmount()
    expect(vi.getTimerCount()).toBe(0)
  })
  it('a timer rests on a covered screen, and is right at once on return', async () => {
    const end = Date.now() + 5500
    const finished = vi.fn()
    const page = (isInFront: boolean) => (
      <InFrontContext value={isInFront}>
        <TimerView endDate={end} formatString={time => time} handleTimerFinished={finished} />
      </InFrontContext>
    )
    const {container, rerender} = render(page(true))
    rerender(page(false))
    // Covered, the timer holds no interval at all, so the shown time stands still until the
    // return.
    expect(vi.getTimerCount()).toBe(0)
    await pass(3000)
    rerender(page(true))
    // 5.5 seconds less the 3 that passed under cover leave 2.5, shown as 2. After another 3 the
    // end is past, but it is told on return and not before.
    expect(container.textContent).toBe('00:00:02')
    rerender(page(false))
    await pass(3000)
    expect(finished).not.toHaveBeenCalled()
    rerender(page(true))
    expect(finished).toHaveBeenCalled()
  })
  it.each([
    [{finalCount: 10, stepSize: 1}, 500, '5', '10'],
    [{finalCount: 1000}, 300, '300', '1000'],
    [{finalCount: 9, animate: false}, 500, '0', '0'],
  ])('counts: %o', async (props, ms, then, last) => {
    const {container} = render(<Counter {...props} />)
    // One millisecond more, so that a step due exactly at that time has been made.
    await pass(ms + 1)
    expect(container.textContent).toBe(then)
    await pass(3000)
    expect(container.textContent).toBe(last)
  })
  it('gold arrives after its delay, each change after its own', async () => {
    const {container, rerender} = render(<SilverCount silverCount={100} delayAnimation={1000} />)
    rerender(<SilverCount silverCount={150} delayAnimation={1000} />)
    await pass(400)
    // This change comes 400 ms after the one to 150. At 1001 ms the 150 is there and at 1401 the
    // 200; a delay that started anew with each change would still show 100 at 1001.
    rerender(<SilverCount silverCount={200} delayAnimation={1000} />)
    const seen = [container.textContent]
    await pass(601)
    seen.push(container.textContent)
    await pass(400)
    seen.push(container.textContent)
    expect(seen).toEqual(['100', '150', '200'])
  })
})

it('markdown opens its links', async () => {
  render(<ThemedMarkdown>{'**Hi** & [web](https://a.example)'}</ThemedMarkdown>)
  expect(screen.getByText('Hi').parentElement!.textContent).toBe('Hi & web')
  fireEvent.click(screen.getByRole('link', {name: 'web'}))
  // The fake platform notes the arguments of each call, so one entry means that the link was
  // opened once.
  expect(called('device.open')).toEqual([['https://a.example']])
})

it('Tab stops once at radio buttons, at the chosen one, and arrow keys go from one to the next', async () => {
  vi.useRealTimers()
  const user = userEvent.setup()
  const choose = vi.fn()
  render(
    <>
      <Touchable accessibilityLabel="Before" onPress={() => {}} />
      <View role="radiogroup">
        {['One', 'Two', 'Three'].map(title => (
          <ThemedCheckBox key={title} radio title={title} checked={title === 'Two'} onPress={() => choose(title)} />
        ))}
      </View>
      <Touchable accessibilityLabel="After" onPress={() => {}} />
    </>,
  )
  const focusAfter = async (keys: string) => {
    await user.keyboard(keys)
    return document.activeElement!.getAttribute('aria-label')
  }
  expect(await focusAfter('{Tab}')).toBe('Before')
  // 'One' is passed over because 'Two' is the checked one.
  expect(await focusAfter('{Tab}')).toBe('Two')
  // Down goes to 'Three' and then round to 'One'; left from there goes round to 'Three' again.
  // Moving alone chooses nothing, the space bar does.
  expect(await focusAfter('{ArrowDown}{ArrowDown}')).toBe('One')
  expect(await focusAfter('{ArrowLeft}')).toBe('Three')
  expect(choose).not.toHaveBeenCalled()
  await user.keyboard(' ')
  expect(choose.mock.calls).toEqual([['Three']])
  expect(await focusAfter('{Tab}')).toBe('After')
  // Back to 'Two' and not to 'Three': the choice was noted by the mock, but `checked` has not
  // changed.
  expect(await focusAfter('{Shift>}{Tab}{/Shift}')).toBe('Two')
})

it('a field keeps the focus when its text is sent, since that may be refused', async () => {
  vi.useRealTimers()
  const user = userEvent.setup()
  const send = vi.fn()
  render(<TextField label="Code" onSubmitEditing={send} />)
  await user.click(screen.getByRole('textbox', {name: 'Code'}))
  await user.keyboard('WRONG{Enter}')
  // A focus lost shortly after Enter would slip past a check made at once.
  await new Promise(resolve => setTimeout(resolve, 20))
  expect([send.mock.calls.length, document.activeElement]).toEqual([1, screen.getByRole('textbox')])
})
