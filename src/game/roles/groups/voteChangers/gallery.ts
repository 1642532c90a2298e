/*
 * Lists staged gallery scenes for roles that act on the day's vote. Many begin in the discussion,
 * let the role act and then move to the voting, where the effect can be seen. act plays a move by
 * a seat or role, and tell delivers an event with a payload built from player ids.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, kill, nextPhase, passSeconds, pressSeat, tell} from '~/gallery/gameSteps'
import {press, row} from '~/gallery/steps'

const byDay = (role: string) => game({role, phase: 'day-discussion'})
/**
 * Nine seats of assassins with the convention setting on. dead lists the seats that are dead from
 * the start, none by default.
 */
const convention = (dead: number[] = []) =>
  game({
    role: 'assassin',
    roles: Array(9).fill('assassin'),
    seats: 9,
    phase: 'day-discussion',
    dead,
    settings: {assassinsConvention: true},
  })

/**
 * In the run-off row seat 8 starts dead and so casts a vote of the dead after nextPhase. The told
 * event then makes seat 5 immune by crown and seats 2, 4, 7 and 9 immune as well, which leaves 1,
 * 3 and 6 as the living seats without immunity.
 */
export const rows = [
  row(SCREEN_GAME, 'flower child protects', byDay('flower-child'), press('common_protect'), pressSeat(3)),
  row(SCREEN_GAME, 'guardian wolf is asked', byDay('guardian-wolf'), press('common_protect')),
  row(SCREEN_GAME, 'resolutionist explains', byDay('resolutionist'), press('role_resolutionist_hint_title')),
  row(
    SCREEN_GAME,
    'gentlewolf changes votes',
    game({role: 'gentlewolf', phase: 'day-voting', after: 12}),
    act(1, 'gentlewolf-select', id => ({playerId: id('VILLAGER'), increase: true})),
    act(1, 'gentlewolf-select', id => ({playerId: id('WEREWOLF'), increase: false})),
  ),
  row(
    SCREEN_GAME,
    'wolffluencer casts a vote',
    game({role: 'wolffluencer'}),
    act(1, 'wolffluencer-influence', id => ({playerId: id('VILLAGER')})),
    nextPhase,
    nextPhase,
    press('role_wolffluencer_set_vote'),
  ),
  row(
    SCREEN_GAME,
    'storm wolf hides the votes',
    byDay('storm-wolf'),
    act(1, 'storm-wolf-use-ability', {}),
    nextPhase,
    passSeconds(12),
  ),
  row(SCREEN_GAME, 'swamp wolf chooses', byDay('swamp-wolf'), press('role_swamp_wolf_fake_vote')),
  row(
    SCREEN_GAME,
    'swamp wolf has faked the own vote',
    game({roles: ['swamp-wolf'], phase: 'day-discussion'}),
    act('swamp-wolf', 'swamp-wolf-fake-vote', id => ({playerId: id(1)})),
    nextPhase,
  ),
  row(
    SCREEN_GAME,
    'ghost wolf votes',
    game({roles: ['ghost-wolf'], phase: 'day-discussion'}),
    kill('ghost-wolf'),
    nextPhase,
    passSeconds(18),
  ),
  row(
    SCREEN_GAME,
    'assassin gives a crown',
    convention(),
    act(1, 'assassin-give-immunity', id => ({playerId: id(5)})),
  ),
  row(
    SCREEN_GAME,
    'assassin in a run-off',
    convention([8]),
    nextPhase,
    act(8, 'game-vote-of-the-dead', id => ({targetPlayerId: id(3)})),
    tell('assassin-immune-players', id => ({
      day: 1,
      playersImmuneByCrown: [id(5)],
      immunePlayerIds: [2, 4, 7, 9].map(id),
    })),
  ),
]
