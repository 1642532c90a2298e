/*
 * Plays the tutorial against a test hub, with fake timers in place of its pauses. Before each test
 * the tutorial is started and run up to its first button; `answer` and `check` then act as the
 * player and let enough time pass for the scripts they set off. Afterwards the game is cleared and
 * real time restored. The tests cover winning after two checks, finding the werewolf with a third,
 * and leaving early.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {pressChatButton} from '~/game/chat/operations'
import {panelChat} from '~/game/chat/state'
import {clearGameState} from '~/game/operations/leave'
import {selectSeat} from '~/game/operations/voting'
import {loadRoles} from '~/game/roles/load'
import {seerCheck} from '~/game/roles/seer/state'
import {selfHasWon} from '~/game/over/offers'
import {send} from '~/game/send'
import {playerById} from '~/game/state/queries/people'
import {gameIsOver} from '~/game/state/queries/status'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {KEY_GAME_STATUS} from '~/game/state/status'
import {initTutorial} from '~/game/tutorial/operations'
import {ownInventory} from '~/inventory/state/inventory'
import {visitHub} from '../../../tests/visitHub'

let hub: Awaited<ReturnType<typeof visitHub>>
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)
const lines = () => hub.read(panelChat)
async function answer(text: string) {
  const button = lines()
    .at(-1)!
    .buttons!.find(offered => offered.text === text)!
  // The second press must do nothing.
  hub.dispatch(pressChatButton(button))
  hub.dispatch(pressChatButton(button))
  await pass(30)
}
async function check(botId: string) {
  hub.dispatch(seerCheck.check(botId))
  // Read after two seconds, while it is still night: the day starts four seconds after the check.
  await pass(2)
  const roleId = hub.read(seerCheck.result)
  // Makes 17 seconds in all. A repeated check needs 4 + 1.5 + 2 + 4 = 11.5 to reach the next
  // night, so another check can follow directly.
  await pass(15)
  return roleId
}

beforeEach(async () => {
  hub = await visitHub()
  await loadRoles()
  // Only after the hub and the roles have loaded, so that their loading runs in real time.
  vi.useFakeTimers()
  void hub.dispatch(initTutorial())
  // The first button appears after 4.9 seconds.
  await pass(5)
}, 60_000)
afterEach(async () => {
  await hub.dispatch(clearGameState())
  vi.useRealTimers()
})

test('two checks lead to the werewolf; only the second vote for it ends the game, whose reward comes wherever the player is', async () => {
  expect(lines()[0]!.msg).toMatch(/Maren.*Brindlemoor/)
  await answer('Let’s go!')
  expect(await check('b')).toBe('doctor')
  await answer('Seat 3 is good')
  expect(await check('b')).toBe('doctor')
  expect(await check('a')).toBe('villager')
  await answer('Seat 2: Villager')
  // The last line is already the call to vote, so the conclusion is the one before it.
  expect(lines().at(-2)!.msg).toBe('Maren is the seer. Seat 3: Good. Seat 2: Villager. So seat 4 must be the werewolf!')

  // Counts from 0, so this is seat 3, while the bot votes for seat 4.
  hub.dispatch(selectSeat(2))
  await pass(10)
  expect([hub.read(gameIsOver), lines().at(-1)!.msg]).toEqual([false, expect.stringContaining('Tap seat 4')])
  hub.dispatch(selectSeat(3))
  // The victim falls after 2 seconds and the result comes after 3.2.
  await pass(4)
  expect([hub.read(gameIsOver), hub.read(playerById('c'))!.isAlive]).toEqual([true, false])
  expect(hub.read(KEY_GAME_RESULT)?.villageWon()).toBe(true)
  expect([hub.read(selfHasWon), hub.read(playerById('c'))!.role?.id]).toEqual([true, 'werewolf'])
  // The player goes on at once.
  await hub.dispatch(clearGameState())
  await pass(6)
  const ownedItems = () => hub.read(ownInventory)!.avatarItemIds
  await vi.waitFor(() => expect(ownedItems()).toContain(config.avatarItemIds.tutorialHat), {timeout: 5000})
})

test('a third check finds the werewolf itself', async () => {
  await answer('Let’s go!')
  await check('c')
  await answer('Seat 4: Doctor')
  await check('b')
  await answer('Let me check once more')
  expect(await check('a')).toBe('werewolf')
  await answer('Seat 2: Werewolf')
  expect(lines().at(-1)).toMatchObject({authorId: 'b', msg: expect.stringContaining('vote out seat 2')})
})

test('leaving during the countdown leaves nothing behind', async () => {
  hub.dispatch(pressChatButton({key: '1'}))
  // All four are seated after 4.7 seconds; the first countdown line would come at 5.7.
  await pass(5)
  await hub.dispatch(clearGameState())
  expect(vi.getTimerCount()).toBe(0)
  await pass(60)
  // Without the tutorial's handlers the message is not accepted.
  expect([hub.read(KEY_GAME_STATUS), send('seer-check', {playerId: 'a'})]).toEqual([undefined, false])
})
