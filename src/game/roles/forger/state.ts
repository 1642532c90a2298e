/** Forges shields and swords at night and gives them away. What their holders have is in `holder.ts`. */
import {not, sameItems, update, type Key, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {holderEvents} from '~/game/roles/forger/holder'
import {buttonAbility, seatAbility, type BarAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf, anyOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {except, listedIn, matchingAll, otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {isToday, KEY_DAY} from '~/game/state/phase'
import * as bonds from '~/game/state/queries/bonds'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {playerById} from '~/game/state/queries/people'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {Team} from '~/roles/records/team'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Has no default, so it is undefined until a forge has been started or the server has sent a
 * state.
 */
const KEY_START_FORGE_ITEM_DAY = game.key<number>('forger-last-action-day')
const KEY_FORGED_SHIELDS_COUNT = game.key('forger-has-shield-number', 0)
const KEY_FORGED_SWORDS_COUNT = game.key('forger-has-sword-number', 0)
/**
 * sameItems is the comparison for this list, so a new array with the same ids can count as
 * unchanged.
 */
export const KEY_SHIELD_PLAYER_IDS = game.key('forger-shield-player-ids', NO_IDS, sameItems)
export const KEY_SWORD_PLAYER_IDS = game.key('forger-sword-player-ids', NO_IDS, sameItems)

/** By day the item has been delivered, and its icon replaces the mark. */
const tonight = {among: matchingAll(otherLivingPlayer, () => isNight)}
export const shieldTarget = playerOfDay(
  'forget-give-shield-to-target-player-id',
  'forger-give-shield-selected-day',
  'SET_FORGER_GIVE_SHIELD_TO_TARGET',
  tonight,
)
export const swordTarget = playerOfDay(
  'forget-give-sword-to-target-player-id',
  'forget-give-sword-selected-day',
  'SET_FORGER_GIVE_SWORD_TO_TARGET',
  tonight,
)

/**
 * Sets the day alone; the counts stay as they are until a forge is reported finished.
 */
const forgeItem = game.sets('SET_FORGER_LAST_ACTION_DAY', {day: KEY_START_FORGE_ITEM_DAY})
/**
 * The counts arrive as totals and replace the stored ones. A message with 1 shield leaves the
 * count at 1, whatever it was before.
 */
const finishedForge = game.sets('SET_FORGED_ITEMS_COUNT', {
  forgedShieldsCount: KEY_FORGED_SHIELDS_COUNT,
  forgedSwordsCount: KEY_FORGED_SWORDS_COUNT,
})
const setState = game.sets('SET_FORGER_STATE', {
  lastForgeStartedDay: KEY_START_FORGE_ITEM_DAY,
  playerShieldIds: KEY_SHIELD_PLAYER_IDS,
  playerSwordIds: KEY_SWORD_PLAYER_IDS,
  forgedShieldsCount: KEY_FORGED_SHIELDS_COUNT,
  forgedSwordsCount: KEY_FORGED_SWORDS_COUNT,
})
/**
 * Builds the handler for a delivered item. It appends the id in a new array instead of changing
 * the stored one, and the caller's key decides whether it is the shield or the sword list.
 */
const addHolder = (action: string, key: Key<readonly string[]>) =>
  game.on<{targetPlayerId: string}>(action, (state, {targetPlayerId}) =>
    update(state, key, ids => [...ids, targetPlayerId]),
  )

export const forgedToday = isToday(KEY_START_FORGE_ITEM_DAY)
export const hasShield: Query<boolean> = state => KEY_FORGED_SHIELDS_COUNT(state) > 0
export const hasSword: Query<boolean> = state => KEY_FORGED_SWORDS_COUNT(state) > 0

/** No item goes to a known opponent. */
const possibleAlly: PlayerTest = playerId => state => {
  // One shared bond is enough to allow the gift, whatever team the player's role belongs to.
  const isBound = [
    bonds.selfIsLoverAndPlayerIsLover,
    bonds.selfIsRecruitAndPlayerIsRecruit,
    bonds.selfIsSectMemberAndPlayerIsSectLeader,
  ].some(bond => bond(playerId)(state))
  // The converter team takes precedence over the role's own team. The result is undefined when
  // neither is known.
  const team = bonds.lurkerConverterTeam(playerId)(state) ?? playerById(playerId)(state)?.role?.team
  // An unknown team passes, so only a player known to belong elsewhere is refused. For example, a
  // revealed role of a team other than these two fails without a bond, while the same player
  // passes as long as the role is hidden.
  return isBound || team === undefined || team === Team.VILLAGER || team === Team.HEADHUNTER
}

/**
 * Players already in the shield list are left out, so a second shield goes to somebody else.
 */
export const giveShield = seatAbility({
  when: allOf(canPerformNightAction, hasShield),
  targets: matchingAll(otherLivingPlayer, possibleAlly, except(listedIn(KEY_SHIELD_PLAYER_IDS))),
  choice: shieldTarget,
  send: ({playerId}) => send('forger-give-shield', {playerId}),
  sound: SOUNDS.FORGER_GIVE,
})

/**
 * A shield in stock closes this ability. With one shield and one sword, the shield has to go
 * first, and the sword can be given once the shield count is back at 0.
 */
export const giveSword = seatAbility({
  when: allOf(canPerformNightAction, hasSword, not(hasShield)),
  targets: matchingAll(otherLivingPlayer, possibleAlly),
  choice: swordTarget,
  send: ({playerId}) => send('forger-give-sword', {playerId}),
  sound: SOUNDS.FORGER_GIVE,
})

/** One item at a time: a finished one has to be given away first. */
const canForge = allOf(canPerformNightAction, not(forgedToday), not(hasShield), not(hasSword))

/** Starts forging, and is highlighted while the finished item can be given. */
function forgeButton(item: 'shield' | 'sword', canGive: Query<boolean>, hintId: string): BarAbility {
  // Forging itself, closed by canForge once an item was started today or a finished one is
  // waiting.
  const forge = buttonAbility({
    when: canForge,
    question: () => ({
      title: strings.role_forger_name,
      msg: `${strings[`role_forger_info_${item}`]}\n${strings.role_forger_info_finished}`,
      positiveBtnText: strings.common_forge,
      image: `forger_forge_${item}`,
      hintId,
      ignoresHintSetting: true,
    }),
    send: () => send(`forger-forge-${item}`),
    // Stores the current day right after sending, so forgedToday turns true and both forge buttons
    // close without waiting for an answer from the server.
    onSent: state => forgeItem({day: KEY_DAY(state)}),
    sound: SOUNDS.FORGER_FORGE,
  })
  // Joins two abilities in one button. With one finished shield at night, canForge is false but
  // canGive keeps the button enabled and highlighted, and the number shows 1. The press still
  // belongs to forging; the gift is made on the seats.
  return {
    isEnabled: anyOf(forge.isEnabled, canGive),
    isActive: canGive,
    // The number counts finished items, and the next one can be forged.
    isSpent: () => false,
    uses: item === 'shield' ? KEY_FORGED_SHIELDS_COUNT : KEY_FORGED_SWORDS_COUNT,
    press: forge.press,
  }
}
/**
 * Each button gets the isEnabled of its own giving ability, so the sword button is not highlighted
 * while a shield is still waiting.
 */
export const shieldButton = forgeButton('shield', giveShield.isEnabled, roleHintIds.FORGER_SHIELD_FORGE_HINT)
export const swordButton = forgeButton('sword', giveSword.isEnabled, roleHintIds.FORGER_SWORD_FORGE_HINT)

/**
 * The state message is split: the two target ids go to their choices, and the remaining fields go
 * to setState, so their names must match the ones listed there. The targets are stored with the
 * current day because the choices are kept per day. The holders' events are merged in, so one
 * record covers forging and holding.
 */
export const events = {
  'forger-state': ({targetPlayerIdShield, targetPlayerIdSword, ...stock}, state) => [
    setState(stock),
    shieldTarget.setState({targetPlayerId: targetPlayerIdShield, day: KEY_DAY(state)}),
    swordTarget.setState({targetPlayerId: targetPlayerIdSword, day: KEY_DAY(state)}),
  ],
  'forger-finished': finishedForge,
  'forger-shield-given': addHolder('SET_FORGER_GIVEN_SHIELDS', KEY_SHIELD_PLAYER_IDS),
  'forger-sword-given': addHolder('SET_FORGER_GIVEN_SWORDS', KEY_SWORD_PLAYER_IDS),
  ...holderEvents,
} satisfies RoleState['events']
