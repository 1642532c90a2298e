/** What can be done with a member's row, by the viewer's rank and the member's. */
import {showAlert, showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_CLAN_MEMBER_KICK_REASON, MODAL_EDIT_MEMBER_FLAIR} from '~/clans/dialogIds'
import {
  acceptClanJoinRequest,
  changeCoLeader,
  changeParticipateInQuests,
  removeClanMember,
} from '~/clans/operations/members'
import {ClanMemberStatus, type ClanMember, type ClanWithDetails} from '~/clans/records/clan'
import {may, mayActOn, type ClanAction, type ClanRank} from '~/clans/records/rights'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * Turns one member and the viewer's rank into a list of entries, each pairing a title and a glyph
 * with an operation that the caller has still to dispatch. A member who has not accepted yet gets
 * only the answers to an invitation or a request. An accepted one gets up to four entries, each
 * allowed by comparing both ranks. An empty list means that the viewer can do nothing with this
 * row.
 */
interface MemberAction {
  readonly title: string
  readonly glyph: GlyphName
  readonly operation: Operation<unknown>
  readonly isDanger?: boolean
}

/**
 * Confirming here does not remove the member yet: it opens the dialog for the reason and hands it
 * the playerId. Cancelling ends the matter.
 */
const confirmKick =
  ({playerId, username}: ClanMember): Operation =>
  dispatch => {
    dispatch(
      showAlert({
        title: strings.friends_remove,
        msg: strings.formatString(strings.clan_remove_member_confirm, username),
        negativeBtnText: strings.common_cancel,
        positiveBtnText: strings.common_kick,
        handlePositive: () => dispatch(showModal(MODAL_CLAN_MEMBER_KICK_REASON, {playerId})),
      }),
    )
  }

function requestActions({playerId, status}: ClanMember, details: ClanWithDetails): MemberAction[] {
  // Withdrawing an invitation and declining a request are the same removal under different titles.
  // "as const" keeps 'times' a literal, so that it still fits GlyphName after the spread.
  const remove = {glyph: 'times', operation: removeClanMember(playerId), isDanger: true} as const
  if (status === ClanMemberStatus.INVITED) return [{...remove, title: strings.clan_withdraw_invitation}]
  const decline = {...remove, title: strings.friends_decline}
  // A full clan has no place to give, so a request can then only be declined.
  if (details.clanIsFull) return [decline]
  return [decline, {title: strings.friends_accept, glyph: 'check', operation: acceptClanJoinRequest(playerId)}]
}

export function memberActions(
  member: ClanMember,
  details: ClanWithDetails,
  rank: ClanRank,
  hasFlair: boolean,
): MemberAction[] {
  // Somebody who has not accepted is judged by the viewer's rank alone; the rank of the other side
  // counts only below this line.
  if (!member.hasAccepted()) return may(rank, 'answerRequests') ? requestActions(member, details) : []

  const {playerId, coLeader, flair, participateInClanQuests} = member
  const allows = (action: ClanAction) => mayActOn(rank, action, details.rankOf(playerId))
  const actions: MemberAction[] = []
  // The limit on co-leaders holds back promotion only. With coLeader true and canPromoteToCoLeader
  // false the entry still appears, as a demotion.
  if (allows('changeCoLeader') && (coLeader || details.canPromoteToCoLeader))
    actions.push({
      title: coLeader ? strings.clan_demote_co_leader : strings.clan_promote_co_leader,
      glyph: coLeader ? 'arrow-down' : 'arrow-up',
      operation: changeCoLeader(playerId, !coLeader),
    })
  if (allows('setQuestParticipation'))
    actions.push({
      title: participateInClanQuests ? strings.clan_take_off_quests : strings.clan_put_on_quests,
      glyph: participateInClanQuests ? 'toggle-on' : 'toggle-off',
      operation: changeParticipateInQuests(playerId, !participateInClanQuests),
    })
  if (allows('editFlair') && hasFlair)
    actions.push({
      title: strings.clan_edit_flair,
      glyph: 'tag',
      operation: showModal(MODAL_EDIT_MEMBER_FLAIR, {clanMemberId: playerId, flair}),
    })
  if (allows('kick'))
    actions.push({title: strings.common_kick, glyph: 'user-slash', operation: confirmKick(member), isDanger: true})
  return actions
}
