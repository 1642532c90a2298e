/*
 * Lists staged gallery scenes for the roles in the visits group. Small helpers build the recurring
 * parts: a game with a wolf and a villager, the wolf's vote, and the way to the following night.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, nextPhase, pressSeat, type Who} from '~/gallery/gameSteps'
import {press, row} from '~/gallery/steps'

/**
 * Supplies both the werewolf that bite acts as and the villager it is aimed at.
 */
const withWolf = (role: string) => game({role, roles: ['werewolf', 'villager']})
const bite = (who: Who) => act('werewolf', 'game-vote', id => ({voting: 'werewolves', targetPlayerId: id(who)}))
/**
 * Three steps make a full round: from night through discussion and voting to night again.
 */
const toNextNight = [nextPhase, nextPhase, nextPhase]
/**
 * Sets one trap and moves on a full round, so trapAt(3) and trapAt(6) leave two traps from two
 * nights before the button is pressed for the third.
 */
const trapAt = (seat: number) => [act(1, 'trapper-set-trap', id => ({playerId: id(seat)})), ...toNextNight]

export const rows = [
  row(SCREEN_GAME, 'beast hunter builds a trap', game({role: 'beast-hunter'}), press('role_trap'), pressSeat(3)),
  row(
    SCREEN_GAME,
    'trapper places a third trap',
    game({role: 'trapper'}),
    ...trapAt(3),
    ...trapAt(6),
    press('role_trap'),
  ),
  row(SCREEN_GAME, 'harlot stays out', game({role: 'harlot'}), pressSeat(7)),
  row(SCREEN_GAME, 'tough guy is wounded', withWolf('tough-guy'), pressSeat('villager'), bite('villager'), nextPhase),
  row(SCREEN_GAME, 'sheriff has suspects', withWolf('sheriff'), pressSeat('villager'), bite('villager'), nextPhase),
  row(
    SCREEN_GAME,
    'spirit seer has seen a killer',
    withWolf('spirit-seer'),
    pressSeat('werewolf'),
    pressSeat(10),
    bite('villager'),
    nextPhase,
  ),
  row(
    SCREEN_GAME,
    'mortician has suspects',
    withWolf('mortician'),
    bite('villager'),
    ...toNextNight,
    act(1, 'mortician-examine', id => ({playerId: id('villager')})),
  ),
  row(SCREEN_GAME, 'journalist picks a case', withWolf('journalist'), bite('villager'), ...toNextNight),
  row(
    SCREEN_GAME,
    'journalist reads the paper',
    withWolf('journalist'),
    bite('villager'),
    ...toNextNight,
    pressSeat('villager'),
    nextPhase,
  ),
]
