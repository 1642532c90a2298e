/*
 * Lists board situations for the gallery, each made of a starting game followed by the steps that
 * bring the board into the wanted state. The starts and the told messages are defined once and
 * shared between rows; waits and presses come last, as they act on what the messages have caused.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {game, tell} from '~/gallery/gameSteps'
import {press, row, wait} from '~/gallery/steps'

/**
 * The day equals the day 2 carried by the messages below.
 */
const day = game({phase: 'day-discussion', day: 2, after: 20})
const night = game({role: 'werewolf', day: 2})
const mute = tell('chat-muted-players', id => ({playerIds: [id(1)]}))
/**
 * The kind becomes the key of the message: 'asleep' gives `{asleep: [{playerId, day: 2}]}`.
 */
const onSelf = (kind: 'asleep' | 'concussed' | 'corrupted') =>
  tell('game-player-effects', id => ({[kind]: [{playerId: id(1), day: 2}]}))
const freeze = tell('game-player-effects', id => ({frozenByBlizzard: {playerIds: [id(1), id(4)], day: 2}}))
const newMoon = tell('game-day-effects', {newMoon: 2})

/**
 * The row of four places repeats each of its four ids four times, giving 16 backgrounds in blocks
 * of four.
 */
export const rows = [
  row(SCREEN_GAME, 'board muted', day, mute),
  row(SCREEN_GAME, 'board with two marks', day, mute, tell('game-voting-disabled', {day: 2}), wait(4500)),
  row(SCREEN_GAME, 'board concussed', day, onSelf('concussed')),
  row(SCREEN_GAME, 'board frozen', day, freeze),
  row(SCREEN_GAME, 'board asleep', night, onSelf('asleep')),
  row(SCREEN_GAME, 'board siren song', day, tell('siren-self-enchanted', {day: 2})),
  row(SCREEN_GAME, 'board new moon', night, newMoon, wait(2000)),
  row(SCREEN_GAME, 'board new moon dimmed', night, newMoon, wait(2000), press('board_new_moon_dismiss')),
  row(
    SCREEN_GAME,
    'board in four places',
    game({
      phase: 'day-discussion',
      settings: {isRowWars: true, backgroundOverride: ['kAy', 'qlm', 'y3w', 'VA1'].flatMap(id => Array(4).fill(id))},
    }),
    press('common_ok'),
  ),
  row(
    SCREEN_GAME,
    'board with the summoned boss',
    game({phase: 'day-discussion', day: 2, settings: {summonedBossEnabled: true}}),
  ),
]
