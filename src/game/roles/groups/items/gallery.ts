/*
 * Shows both ends of handing out an item: the role that gives it, and the player who receives it.
 * For the second kind the giver is put among the other roles and acts by name on seat 1, the
 * player's own. Two longer openings are shared, so that a dialog and what follows it start from
 * the same game.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {MODAL_FORTUNE_TELLER_PICK_ROLE, MODAL_PUMPKIN_DEALER_DEAL_REQUEST} from '~/game/dialogIds'
import {act, game, kill, nextPhase, pressSeat} from '~/gallery/gameSteps'
import {press, row, withValue} from '~/gallery/steps'

/**
 * Three phase steps make one full round, for items that are ready only a night after they were
 * begun, such as the forger's shield.
 */
const nextNight = [nextPhase, nextPhase, nextPhase]
/**
 * Payload that aims an action at seat 1, the seat the gallery looks from.
 */
const toSelf = (id: (seat: number) => string) => ({playerId: id(1)})
/**
 * The phase step comes after the offer; only then do the rows press the deal's title to open the
 * request.
 */
const dealOffered = [
  game({roles: ['pumpkin-dealer']}),
  act('pumpkin-dealer', 'pumpkin-dealer-offer', toSelf),
  nextPhase,
]
/**
 * Played as a werewolf, because the pick-role row is about a card with a bluff. The card is given
 * on day 2 and played one phase later.
 */
const cardInHand = [
  game({role: 'werewolf', roles: ['fortune-teller'], day: 2}),
  act('fortune-teller', 'fortune-teller-give-card', toSelf),
  nextPhase,
  press('fortune_teller_play_card'),
]

export const rows = [
  row(
    SCREEN_GAME,
    'forger gives a shield',
    game({role: 'forger'}),
    act(1, 'forger-forge-shield', {}),
    nextNight,
    pressSeat(3),
  ),
  row(
    SCREEN_GAME,
    'forged sword in hand',
    game({roles: ['forger']}),
    act('forger', 'forger-forge-sword', {}),
    nextNight,
    act('forger', 'forger-give-sword', id => ({playerId: id(1)})),
    nextPhase,
    press(withValue('role_forger_sword', 1)),
  ),
  row(
    SCREEN_GAME,
    'fortune teller gives cards',
    game({role: 'fortune-teller', day: 2}),
    press(withValue('fortune_teller_use_card', 2)),
    pressSeat(3),
    press('fortune_teller_use_card'),
  ),
  row(MODAL_FORTUNE_TELLER_PICK_ROLE, 'card with a bluff', cardInHand),
  row(SCREEN_GAME, 'fortune teller card played', cardInHand, press('common_reveal')),
  row(SCREEN_GAME, 'baker chooses', game({role: 'baker'}), pressSeat(3)),
  row(
    SCREEN_GAME,
    'baker brought bread',
    game({roles: ['baker']}),
    act('baker', 'baker-give-bread', toSelf),
    nextPhase,
  ),
  row(
    SCREEN_GAME,
    'rainmaker lends sticks',
    game({role: 'rainmaker', day: 2}),
    act(1, 'rainmaker-give-stick', id => ({playerId: id(3)})),
    press(withValue('role_rainmaker_stick', 1)),
  ),
  row(
    SCREEN_GAME,
    'rainmaker stick breaks',
    game({role: 'rainmaker', day: 2}),
    act(1, 'rainmaker-give-stick', id => ({playerId: id(3)})),
    nextPhase,
    kill(3),
  ),
  row(
    SCREEN_GAME,
    'pumpkin dealer offers',
    game({role: 'pumpkin-dealer'}),
    press('role_pumpkin_dealer_deal'),
    pressSeat(3),
  ),
  row(MODAL_PUMPKIN_DEALER_DEAL_REQUEST, 'offer', dealOffered, press('role_pumpkin_dealer_deal_title')),
  row(
    SCREEN_GAME,
    'pumpkin dealer bullet in hand',
    dealOffered,
    press('role_pumpkin_dealer_deal_title'),
    press('friends_accept'),
    press(withValue('role_pumpkin_dealer_bullet', 1)),
  ),
]
