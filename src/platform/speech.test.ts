/*
 * Runs createSpeech under fake timers and checks what reaches its speak function. The helper logs
 * each call to speak as one string, with "! " before urgent news and " / " between texts that are
 * said together. Taking the log empties it, so each expectation sees just what was said since the
 * one before. Advancing by a minute outlasts the queues built here.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {createSpeech} from '~/platform/speech'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

function listen() {
  const heard: string[] = []
  const announce = createSpeech((texts, isUrgent) => heard.push((isUrgent ? '! ' : '') + texts.join(' / ')))
  return {announce, takeHeard: () => heard.splice(0)}
}

test('talk is said line by line, and the oldest gives way when too much waits', () => {
  const {announce, takeHeard} = listen()
  for (const text of ['One', 'Two', 'Three', 'Four', 'Five']) announce(text)
  expect(takeHeard()).toEqual(['One'])
  vi.advanceTimersByTime(60_000)
  // One was spoken at once and never waited. Five made four waiting texts where three may wait, so
  // Two was dropped.
  expect(takeHeard()).toEqual(['Three', 'Four', 'Five'])
  announce('Six')
  expect(takeHeard()).toEqual(['Six'])
})
test('what no longer holds when its turn comes is left out', () => {
  const {announce, takeHeard} = listen()
  let isOver = false
  announce('One')
  announce('2 against 5', {isOutdated: () => isOver})
  announce('3 against 5', {isOutdated: () => isOver})
  announce('Good night')
  isOver = true
  vi.advanceTimersByTime(60_000)
  expect(takeHeard()).toEqual(['One', 'Good night'])
})
test('urgent news interrupts talk, but no other news; what happens at the same moment is said together', () => {
  const {announce, takeHeard} = listen()
  announce('I think that it was somebody else')
  announce('Day 2', {isUrgent: true})
  announce('Ada died', {isUrgent: true})
  announce('Ada died', {isUrgent: true})
  vi.advanceTimersByTime(100)
  expect(takeHeard()).toEqual(['I think that it was somebody else', '! Day 2 / Ada died'])
  announce('Who did it?')
  announce('You are dead', {isUrgent: true})
  vi.advanceTimersByTime(100)
  // The two urgent texts take 800 + 5 × 60 and 800 + 8 × 60 ms, 2380 in all, so after 200 ms even
  // urgent news still waits.
  expect(takeHeard()).toEqual([])
  vi.advanceTimersByTime(60_000)
  expect(takeHeard()).toEqual(['! You are dead', 'Who did it?'])
})
