/** Gives cards at night. Their holders, of any role, play them to show a role to everybody. */
import {showModal} from '~/base/modals'
import {sameItems, update, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_FORTUNE_TELLER_PICK_ROLE} from '~/game/dialogIds'
import {aboutPlayer, armedAbility, type BarAbility, type SeatAbility} from '~/game/roles/kit/ability'
import {ask, type Question} from '~/game/roles/kit/ask'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import {heldItem} from '~/game/roles/kit/heldItem'
import {playEffect} from '~/game/roles/kit/events'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, listedIn, livingPlayer, matchingAll, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {canPerformAction, canPerformNightAction} from '~/game/state/queries/effects'
import {playerById} from '~/game/state/queries/people'
import {game} from '~/game/state/slice'
import {KEY_FORTUNE_TELLER_USED_CARD_PLAYER_IDS} from '~/game/state/teams'
import {roleHintIds} from '~/intros/ids'
import {findRoleById} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Starts at 2, the count that stands until the server sends cardsRemaining.
 */
const KEY_CARDS_COUNT = game.key('fortune-teller-cards-count', 2)
const KEY_SELECTED_TARGETS = game.key('fortune-teller-targets', NO_IDS, sameItems)
/**
 * Holds the role record, not its id; the events below look the id up before storing it.
 */
export const KEY_FORTUNE_TELLER_PLAYER_RANDOM_ROLE = game.key<Role>('fortune-teller-player-random-role')

export const card = heldItem({
  ownsKey: 'fortune-teller-player-has-card',
  usedKey: 'fortune-teller-player-used-card',
  receivedAction: 'SET_FORTUNE_TELLER_CARD',
  usedAction: 'SET_FORTUNE_TELLER_CARD_USED',
})

const setState = game.sets('FORTUNE_TELLER_SET_STATE', {
  cardsRemaining: KEY_CARDS_COUNT,
  cardTargets: KEY_SELECTED_TARGETS,
})
/**
 * Runs locally once a card has been sent. The first gift takes the count from 2 to 1 and the list
 * from empty to one id.
 */
const targetSelected = game.on<{playerId: string}>('FORTUNE_TELLER_TARGET_SELECTED', (state, {playerId}) => {
  const spent = update(state, KEY_CARDS_COUNT, count => count - 1)
  // Has to build on spent, the result of the first update. Starting from state again would lose
  // the lowered count.
  return update(spent, KEY_SELECTED_TARGETS, ids => [...ids, playerId])
})
/**
 * Sets ownership, use and bluff together, so a bluff from an earlier card does not outlast a new
 * one.
 */
const setStatePlayerOwnsCard = game.sets('SET_FORTUNE_TELLER_TARGET_STATE', {
  card: card.KEY_OWNS,
  cardUsed: card.KEY_USED,
  randomRole: KEY_FORTUNE_TELLER_PLAYER_RANDOM_ROLE,
})

export const roleShownByCard =
  (playerId: string): Query<Role | undefined> =>
  state =>
    KEY_FORTUNE_TELLER_USED_CARD_PLAYER_IDS(state)[playerId]

const playerHasCard = listedIn(KEY_SELECTED_TARGETS)
/**
 * Marks a seat while its card is still waiting: the id was given a card, the player lives, and no
 * role has been shown by it yet.
 */
export const holdsUnplayedCard = matchingAll(playerHasCard, livingPlayer, id => state => !roleShownByCard(id)(state))

/**
 * The inner half of giving. It is closed on the first night, leaves out players who already got a
 * card, and stays armed after a gift so that the next card can follow without pressing the button
 * again.
 */
const giveAfterWarning = armedAbility({
  armed: switchOfDay('fortune-teller-select-target-active-day', 'FORTUNE_TELLER_SET_CARDS_ACTIVE_DAY'),
  when: allOf(canPerformNightAction, fromNight(2)),
  uses: KEY_CARDS_COUNT,
  targets: matchingAll(otherLivingPlayer, except(playerHasCard)),
  staysArmed: true,
  question({playerId}, state) {
    // Without a known role there is nothing to warn about, so no question is returned.
    if (!playerById(playerId)(state)?.role) return undefined
    return {
      title: strings.fortune_teller_use_card,
      msg: strings.fortune_teller_use_card_player_revealed_role_msg,
      negativeBtnText: strings.common_cancel,
      hintId: roleHintIds.FORTUNE_TELLER_REVEALED_CARD_HINT,
    }
  },
  send: ({playerId}) => send('fortune-teller-give-card', {playerId}),
  onSent: (_, {playerId}) => targetSelected({playerId}),
  sound: SOUNDS.FORTUNE_TELLER_CARD,
})

/** Asks twice for a player whose role is known. Either question can be switched off by itself. */
export const giveCard: BarAbility & SeatAbility = {
  ...giveAfterWarning,
  // Replaces the inherited tap and puts its own question in front. Agreeing runs the inner tap,
  // which may then ask the warning about a revealed role. The inner ability also supplies the can
  // test, so both steps follow the same rule for who may be chosen.
  tap: playerId => (dispatch, getState) => {
    const playerName = playerById(playerId)(getState())?.getUsernameWithGridIndex() ?? ''
    const question: Question = {
      title: strings.fortune_teller_use_card,
      msg: strings.fortune_teller_use_card_msg,
      positiveBtnText: strings.fortune_teller_use_card,
      image: 'fortune_teller_give_card',
      hintId: roleHintIds.FORTUNE_TELLER_CARD_HINT,
    }
    dispatch(playEffect(SOUNDS.TAP))
    dispatch(
      ask({
        ...aboutPlayer(question, playerName),
        can: giveAfterWarning.playerIsSelectable(playerId),
        act: giveAfterWarning.tap(playerId),
      }),
    )
  },
}

const canPlayCard = allOf(card.isUsable, canPerformAction)

export const cardButton: BarAbility = {
  isEnabled: canPlayCard,
  // Opens the role dialog and does not spend the card; that happens in playCard. The void drops
  // the result of dispatch.
  press: () => dispatch => void dispatch(showModal(MODAL_FORTUNE_TELLER_PICK_ROLE)),
}

export const playCard =
  (role: Role): Operation =>
  (dispatch, getState) => {
    // Checks again at the moment of playing, since the dialog may have been open for a while. The
    // order matters: nothing is sent when the card is not playable, and the card is marked as used
    // only if send reports success.
    if (canPlayCard(getState()) && send('fortune-teller-use-card', {role: role.id}))
      dispatch(card.setUsed({used: true}))
  }

export const rules = {hasFortuneTellerCard: card.isUsable}

/**
 * Both card messages carry a role id, which findRoleById turns into the record the key expects. A
 * received card sets cardUsed to false explicitly, so a player who has already played one can use
 * the new one.
 */
export const events = {
  'fortune-teller-state': setState,
  'fortune-teller-own-card': ({randomRole, ...own}) =>
    setStatePlayerOwnsCard({...own, randomRole: findRoleById(randomRole)}),
  'fortune-teller-card-received': ({randomRole}) =>
    setStatePlayerOwnsCard({card: true, cardUsed: false, randomRole: findRoleById(randomRole)}),
  'fortune-teller-card-used': () => card.setUsed({used: true}),
} satisfies RoleState['events']
