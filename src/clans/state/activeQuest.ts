/** Apart from the other quest keys, because the game asks for it from the first scripts on. */
import {select} from '~/base/store'
import type {ClaimedClanQuestOverview} from '~/clans/records/quests'
import {clanSlice, ofMembership} from '~/clans/state/clan'
import {ownPlayerId} from '~/core/state/ownPlayer'

export const KEY_ACTIVE_CLAN_QUEST = ofMembership(clanSlice.key<ClaimedClanQuestOverview>('active-clan-quest'))

export const selfParticipatesInCurrentClanQuest = select(
  [KEY_ACTIVE_CLAN_QUEST, ownPlayerId],
  (quest, id) => !!quest?.participants.some(({playerId}) => playerId === id),
)
