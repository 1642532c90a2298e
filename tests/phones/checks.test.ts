/*
 * Builds small trees of native views by hand, lays them out on one fixed display and compares what
 * the layout inspection reports with the fault expected of each case. The helpers nest: button and
 * list are made from box, and box, text and picture from view, which gives each view a fresh tag.
 * The content of a case sits in a root that fills the window, so margins count from the window's
 * edges. The display's insets leave the heights from 32 to 796 free of system bars.
 */
import {expect, test} from 'vitest'
import {inspectLayout} from './checks.ts'
import {layOut} from './layout.ts'
import type {NativeView, PhoneDisplay} from './screen.ts'

const display: PhoneDisplay = {
  width: 390,
  height: 844,
  fontScale: 1,
  isRightToLeft: false,
  insets: {top: 32, right: 0, bottom: 48, left: 0},
}

let tag = 0
const view = (type: string, props: object, ...children: NativeView[]): NativeView => ({
  tag: ++tag,
  type,
  props,
  handle: {return: null, memoizedProps: props},
  children,
})
const box = (props: object, ...children: NativeView[]) => view('RCTView', props, ...children)
/**
 * The handler also reaches handle.memoizedProps through view, and that is where the inspection
 * looks for it. Without it the button would not count as a control.
 */
const button = (props: object) => box({accessibilityLabel: 'OK', onClick: () => {}, height: 44, ...props})
const text = (words: string, props: object = {}) =>
  view('RCTText', {fontSize: 16, ...props}, view('RCTRawText', {text: words}))
const picture = (props: object) => view('RCTImageView', {source: [{uri: 'file:///app/sun.png'}], ...props})
const atBottom = {position: 'absolute', bottom: 0, left: 0, right: 0}
/**
 * The button ends at 944 in the content. With a padding of 60 the content is 1004 high and scrolls
 * by 160, which lifts the button's end to 784, clear of the bar at 796. With no padding it scrolls
 * by 100, and the end stays at 844, 48 points under.
 */
const list = (padding: number) =>
  view('RCTScrollView', {flex: 1, overflow: 'scroll'}, box({paddingBottom: padding}, box({height: 900}), button({})))

test.each([
  ['a button on the page', button({marginTop: 40}), undefined],
  ["a button under the system's bar", button(atBottom), 'control "OK" lies 48 points under'],
  ['a button beyond the window', button({marginTop: 40, marginLeft: 370, width: 80}), 'control "OK" is cut off'],
  ['a small button', button({marginTop: 40, width: 20}), 'control "OK" is only 20x44 large'],
  ['a small button that takes touches around it', button({marginTop: 40, width: 20, hitSlop: 6}), undefined],
  ['a list that scrolls its last button clear of the bar', list(60), undefined],
  ['a list that does not', list(0), 'control "OK" lies 48 points under'],
  [
    'a word that is wider than its place',
    box({width: 60, marginTop: 40}, text('Werewolves')),
    'has a word that is too wide',
  ],
  [
    'a text of more lines than it may have',
    box({width: 90, marginTop: 40}, text('The village sleeps', {numberOfLines: 1})),
    'is shortened',
  ],
  ['a text that breaks into lines', box({width: 90, marginTop: 40}, text('The village sleeps')), undefined],
  ["a text under the system's bar", box(atBottom, text('Tap to skip')), 'text "Tap to skip" lies 48 points under'],
  [
    'a picture that bursts its frame',
    box({width: 60, height: 60}, picture({width: 90, height: 60})),
    'sun.png is larger',
  ],
])('%s', (_, content, fault) => {
  const root = box({flex: 1}, content)
  const faults = inspectLayout(
    layOut([root], display, () => ({})),
    display,
  )
  // The list must match exactly, so a second, unexpected fault fails the case too.
  expect(faults).toEqual(fault ? [expect.stringContaining(fault)] : [])
})
