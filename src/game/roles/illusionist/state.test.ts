/*
 * Checks that a kill confirmed too late is not sent. Each case opens the question while killing is
 * allowed, changes the game and only then confirms, and it expects either a hint with the reason
 * or no message.
 */
import {expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {KEY_ALERT, frontDialog} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import {events, killDeluded} from '~/game/roles/illusionist/state'
import {send} from '~/game/send'
import {phaseActionTimeIsOverSet, phaseChanged} from '~/game/state/phase'
import {gameMoment} from '../../../../tests/gameMoment'

// Reports success, so nothing but the role's own check keeps send from being called.
vi.mock('~/game/send', () => ({send: vi.fn(() => true)}))

// The third entry names the string to be shown; undefined stands for no alert message.
test.each([
  ['the voting has begun', phaseChanged({phase: 'day-voting', day: 1}), 'role_illusionist_kill_discussion_phase_only'],
  [
    'nobody is deluded any more',
    events['illusionist-state']({targetPlayerId: undefined, deludedIds: []}),
    'role_illusionist_kill_delude_first',
  ],
  ['the time is over', phaseActionTimeIsOverSet({isOver: true}), undefined],
] as const)('a kill that is confirmed when %s is not sent', (_, change, reason) => {
  const store = createStore()
  store.dispatch(gameMoment({role: 'illusionist', phase: 'day-discussion'}))
  store.dispatch(events['illusionist-state']({targetPlayerId: undefined, deludedIds: ['p1']}))
  expect(killDeluded.isEnabled(store.getState())).toBe(true)
  store.dispatch(killDeluded.press!())
  // Held before the change, as a dialog that is already open would be.
  const question = frontDialog(store.getState())!

  store.dispatch(change)
  void question.handlePositive!()

  expect(send).not.toHaveBeenCalled()
  expect(KEY_ALERT(store.getState())?.msg).toBe(reason && strings[reason])
})
