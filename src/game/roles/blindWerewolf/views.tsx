/*
 * Lets a seat be sniffed and then shows the kind of role found there, with a button to resign and
 * a night text. A tap goes through sniff to the server, the answer comes back into the store, and
 * kindOf hands it to SeatAnswer, with kindLook for picture and word. The night text follows
 * stillSees and hasViewLeft.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {hasViewLeft, kindOf, resign, sniff, stillSees} from '~/game/roles/blindWerewolf/state'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatAnswer, type AnswerLook} from '~/game/roles/kit/SeatAnswer'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {ResignButton} from '~/game/roles/wolfSeer/ResignButton'
import {kindLabel} from '~/game/board/overlays/WerewolfInfoOverlay'
import {introIds} from '~/intros/ids'
import {findRoleById} from '~/roles/records/all'

function kindLook(roleId: string): AnswerLook {
  // The lookup may find no role; the picture then falls back to 'role_unknown', and kindLabel
  // receives undefined.
  const kind = findRoleById(roleId)
  return {image: kind?.pngIconFilledSource ?? 'role_unknown', word: kindLabel(kind)}
}

const BlindWerewolfSeat = ({playerId}: SeatPieceProps) => (
  <>
    <SeatChoice ability={sniff} playerId={playerId} image="role_unknown" />
    <SeatAnswer playerId={playerId} answer={kindOf} show={kindLook} />
  </>
)

const BlindWerewolfControlBarItem = () => (
  <ResignButton ability={resign} introId={introIds.BLIND_WEREWOLF_RESIGN_VISITED} />
)

function BlindWerewolfNightText() {
  const sees = useQuery(stillSees)
  const canView = useQuery(hasViewLeft)
  // Checked first, since views may be left over after resigning.
  if (!sees) return <Invitation invites={strings.night_pack_votes} isInChat />
  return canView ? <Invitation invites={strings.role_blind_werewolf_select} /> : strings.role_blind_werewolf_done
}

export const blindWerewolf: RoleViews = {
  seatOverlay: BlindWerewolfSeat,
  controlItem: BlindWerewolfControlBarItem,
  nightText: BlindWerewolfNightText,
}
