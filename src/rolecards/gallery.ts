/*
 * Lists the states in which the role card screens and dialogs are to be shown. Each row names a
 * screen or dialog, captions the state and gives the steps that lead to it: set up the player and
 * the cards, open something, press labels, then look for a text that proves the state was reached.
 * Steps used by several rows are constants at the top.
 */
import {showModal} from '~/base/modals'
import {SCREEN_HOME, SCREEN_LOOTBOX, SCREEN_ROLE_CARDS_HUB} from '~/base/screenIds'
import {as, filled, player, press, push, row, run, see, step, world} from '~/gallery/steps'
import {MODAL_PROFILE} from '~/profile/dialogIds'
import * as ids from '~/rolecards/dialogIds'
import {refreshRoleCards} from '~/rolecards/operations/collection'
import {ownRoleCards} from '~/rolecards/state/collection'
import {MODAL_ROLE_DETAILS} from '~/roles/dialogIds'
import {Roles} from '~/roles/records/roles'
import {showReward} from '~/shop/rewards/state'

/**
 * Without params the hub starts on its roles tab. The row for the intro dialog needs this start,
 * because only a change of tab to the cards opens the intro.
 */
const roles = push(SCREEN_ROLE_CARDS_HUB, undefined)
/**
 * Starts on the cards tab directly. That sets the initial tab without going through `selectTab`,
 * so the intro dialog does not cover the cards.
 */
const cards = push(SCREEN_ROLE_CARDS_HUB, {showCards: true})
const veteran = as('veteran')
/**
 * An equipped card is needed where a row looks at the roles tab, since that tab draws the card
 * itself for a base role only when it is equipped.
 */
const epicSeer = world('/cards', {role: 'seer', rarity: 'EPIC', equipped: true})
/**
 * Builds the label by which a seer card is found. The rarity is the lower-case end of a text key:
 * `epic` gives `common_rarity_epic`, while the `/cards` steps take `EPIC`.
 */
const seerCard = (rarity: string) => filled('role_card_label', 'role_seer_name', `common_rarity_${rarity}`)

/**
 * The order of steps within a row matters: cards are added before the screen that shows them is
 * opened, and a `see` follows the presses whose outcome it names.
 */
export const rows = [
  row(SCREEN_ROLE_CARDS_HUB, 'roles', epicSeer, press('common_roles'), see(seerCard('epic'))),
  row(SCREEN_ROLE_CARDS_HUB, 'roles of a newcomer', as('newcomer'), roles, see('common_show_all_roles')),
  row(SCREEN_ROLE_CARDS_HUB, 'setups', roles, press('common_setups')),
  row(SCREEN_ROLE_CARDS_HUB, 'cards', veteran, cards, see(seerCard('mythical'))),
  row(SCREEN_ROLE_CARDS_HUB, 'no cards', as('newcomer'), player({level: 3}), cards, see('role_cards_none_title')),
  row(
    SCREEN_ROLE_CARDS_HUB,
    'marking',
    epicSeer,
    world('/cards', {vouchers: 2}),
    cards,
    press('role_card_mark', seerCard('common')),
  ),
  row(SCREEN_ROLE_CARDS_HUB, 'details', veteran, cards, press(seerCard('mythical')), see('role_card_equip')),
  row(SCREEN_ROLE_CARDS_HUB, 'details explained', cards, press(seerCard('rare'), 'role_card_show_details')),
  row(
    SCREEN_ROLE_CARDS_HUB,
    'an event card',
    world('/cards', {role: 'seer', rarity: 'EPIC', event: 'HALLOWEEN'}),
    cards,
    press(filled('{0}, {1}', seerCard('epic'), 'halloween_event_title')),
    see('role_card_equip'),
  ),
  row(
    SCREEN_HOME,
    'a role card as a reward',
    run(refreshRoleCards()),
    step(({dispatch, getState}) => {
      // Depends on the `refreshRoleCards` step before it. With no card in the state the index
      // gives undefined and reading `id` throws; the `!` silences only the type check.
      const ownedRoleCardId = ownRoleCards(getState())[0]!.id
      dispatch(showReward({reward: {type: 'ROLE_CARD', ownedRoleCardId}, banner: 'reward_new'}))
    }),
    see('reward-animation'),
  ),
  row(MODAL_ROLE_DETAILS, 'the guest of an event', run(showModal(MODAL_ROLE_DETAILS, {role: Roles.BELLRINGER}))),
  row(
    MODAL_ROLE_DETAILS,
    'with a guest among its advanced roles',
    run(showModal(MODAL_ROLE_DETAILS, {role: Roles.FLOWER_CHILD})),
  ),
  row(
    SCREEN_LOOTBOX,
    'a role card',
    world('/cards', {chests: 1}),
    push(SCREEN_LOOTBOX),
    press('loot_box_open'),
    see('loot_box_you_got_role_card_1'),
  ),
  row(
    MODAL_PROFILE,
    'with role cards',
    epicSeer,
    press('own-profile'),
    see('common_avatars'),
    press('stats_game_stats', 'common_avatars'),
    see('common_role_cards'),
  ),
  row(ids.MODAL_ROLE_CARDS_INTRO, 'first visit', roles, press('common_cards')),
  row(
    ids.MODAL_ROLE_CARDS_INFO,
    'received cards',
    cards,
    press('role_cards_info_title', 'role_cards_info_unlocking_title'),
  ),
  row(ids.MODAL_SORT_ROLE_CARDS, 'by rarity', cards, press('sort_role_cards', 'cards_sort_rarity')),
  row(ids.MODAL_WEEKLY_FREE_ADVANCED_ROLES, 'to claim', cards, press('common_claim')),
  row(
    ids.MODAL_WEEKLY_FREE_ADVANCED_ROLES,
    'claimed',
    run(showModal(ids.MODAL_WEEKLY_FREE_ADVANCED_ROLES, {claim: true})),
    see('common_ok'),
  ),
  row(ids.MODAL_OLD_PLAYER_BONUS, 'to claim', veteran, run(showModal(ids.MODAL_OLD_PLAYER_BONUS))),
  row(
    ids.MODAL_ROLE_CARD_MIGRATION,
    'chosen',
    world('/cards', {role: 'priest', rarity: 'EPIC', advanced: ['gunner']}),
    press('role_gunner_name'),
  ),
  row(
    MODAL_ROLE_DETAILS,
    'with cards',
    world('/cards', {role: 'seer', rarity: 'LEGENDARY'}),
    world('/cards', {role: 'seer', rarity: 'EPIC'}),
    roles,
    press('role_seer_name'),
  ),
]
