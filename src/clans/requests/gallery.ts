/*
 * Describes gallery views of the clan invitation dialogs and screens, each as a target, a caption
 * and the steps that lead there. The steps first set up a world, then open something, and may
 * press or look for a text.
 */
import {MODAL_PROFILE} from '~/profile/dialogIds'
import {showModal} from '~/base/modals'
import {SCREEN_CLAN_SEARCH_PLAYER, SCREEN_CLANS, SCREEN_PRIVATE_CHAT} from '~/base/screenIds'
import {MODAL_CLAN_DETAILS, MODAL_INVITE_OR_JOIN_CLAN, MODAL_OPEN_CLAN_INVITATIONS} from '~/clans/dialogIds'
import {getOpenRequests} from '~/clans/operations/membership'
import {press, push, row, run, see, world} from '~/gallery/steps'

/**
 * Both worlds come before the load, so that it finds one invitation and one request.
 */
const entries = [
  world('/clan', {as: 'invited'}),
  world('/clan', {tag: 'LUNE', as: 'requested'}),
  run(getOpenRequests()),
  run(showModal(MODAL_OPEN_CLAN_INVITATIONS)),
]
const coLeader = world('/clan', {as: 'coLeader'})
const CLANLESS = 'resident-13'

/**
 * The `see` of the second row names the `testID` of the card in `OpenInvitations`; the two have to
 * be changed together.
 */
export const rows = [
  row(MODAL_OPEN_CLAN_INVITATIONS, 'an invitation and a request', ...entries),
  row(SCREEN_CLANS, 'invited', world('/clan', {as: 'invited'}), push(SCREEN_CLANS), see('open-clan-invitations')),
  row(MODAL_CLAN_DETAILS, 'from an invitation', ...entries, press('The Lamplighters'), see('clan_join')),
  row(SCREEN_CLAN_SEARCH_PLAYER, 'friends', coLeader, push(SCREEN_CLANS), press('common_invite', 'common_friends')),
  row(
    MODAL_INVITE_OR_JOIN_CLAN,
    'from a profile',
    coLeader,
    run(showModal(MODAL_PROFILE, {playerId: CLANLESS})),
    press('common_invite_clan'),
  ),
  row(
    SCREEN_PRIVATE_CHAT,
    'partner without a clan',
    coLeader,
    push(SCREEN_PRIVATE_CHAT, {friendId: CLANLESS}),
    see('common_invite_clan'),
  ),
]
