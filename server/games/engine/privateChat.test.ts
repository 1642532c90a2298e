/*
 * Plays short games through `ruleCase` to pin down when a private message is accepted and who
 * receives it.
 */
import {expect} from 'vitest'
import {ruleCase} from '../roles/ruleCase.ts'

const to = (seat: number) => ({msg: 'psst', targetPlayerId: `p${seat}`})
const COMMAND = 'game-chat-private-msg'

ruleCase('private messages are off by default', 'werewolf', t => t.day().refuses(1, COMMAND, to(2)))
ruleCase(
  'a private message reaches only the two, in the allowed phase, between living players who can talk',
  'werewolf',
  t => {
    // Only the day setting is on, so the first try, at night, is refused.
    t.refuses(1, COMMAND, to(2)).bite(4).act(1, COMMAND, to(2)).told('public-chat-line', [1, 2], {msg: 'psst'})
    const history = (id: string) => t.game.publicChat.historyFor(id).filter(({msg}) => msg === 'psst')
    expect(history('p2')).toMatchObject([{authorId: 'p1', msgArgs: {otherPlayerId: 'p2'}}])
    expect(history('p3')).toEqual([])
    // In turn: writing to oneself, to the dead player, and as the dead player.
    t.refuses(1, COMMAND, to(1)).refuses(1, COMMAND, to(4)).refuses(4, COMMAND, to(1))
    t.effect(1, {mutes: true}).refuses(1, COMMAND, to(2))
  },
  {settings: {dayPrivateChatEnabled: true}},
)
