/*
 * Shows the mortician's examination on the seats and its result in the night text. Seats combine
 * two layers, the suspect mark and the `autopsy` controls, and a separate icon tells checked
 * bodies from those that cannot be checked. Overlay and text draw on the same suspect list, so
 * they appear and vanish with it.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {InquestIcon, InquestSeat} from '~/game/roles/kit/InquestSeat'
import {playerName, playerNames} from '~/game/roles/kit/names'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatAnswer} from '~/game/roles/kit/SeatAnswer'
import {autopsy, KEY_SUSPECT_IDS, playerIsSuspect} from '~/game/roles/mortician/state'
import {roleHintIds} from '~/intros/ids'

/**
 * Undefined for a player who is no suspect, so that `SeatAnswer` gets a look for suspects only.
 */
const suspectLook = (isSuspect: boolean) =>
  isSuspect ? ({image: 'icon_mortician_killer', word: strings.role_suspect} as const) : undefined

const MorticianSeat = ({playerId}: SeatPieceProps) => (
  <>
    <SeatAnswer playerId={playerId} answer={playerIsSuspect} show={suspectLook} />
    <InquestSeat
      inquest={autopsy}
      playerId={playerId}
      image="icon_mortician_autopsy"
      title={strings.role_mortician_autopsy_title}
    />
  </>
)

const MorticianSeatIcon = ({playerId}: SeatPieceProps) => (
  <InquestIcon
    inquest={autopsy}
    playerId={playerId}
    hintId={roleHintIds.MORTICIAN_AUTOPSY_HINT}
    checked={{
      imgSrc: 'icon_mortician_autopsy',
      hintTitle: strings.role_mortician_autopsy_target_hint_title,
      hintMsg: strings.role_mortician_autopsy_target_hint_msg,
    }}
    uncheckable={{
      imgSrc: 'icon_mortician_cannot_autopsy',
      hintTitle: strings.role_mortician_uncheckable_hint_title,
      hintMsg: strings.role_mortician_uncheckable_hint_msg,
    }}
  />
)

/**
 * Built once outside the component, so every render hands `useQuery` the same function.
 */
const suspectNames = playerNames(KEY_SUSPECT_IDS)

function MorticianNightControlView() {
  const suspects = useQuery(suspectNames)
  const body = useQuery(playerName(autopsy.KEY_SELECTION_ID))
  const hasOpenCase = useQuery(autopsy.hasOpenCase)
  // The text has places for two suspects and the body, in this order, so it is used only with
  // exactly two names. After `newNightStarted` the list is empty and the invitation below returns.
  if (suspects.length === 2) return strings.formatString(strings.role_mortician_autopsy_results, ...suspects, body)
  // Without an open case there is nothing to examine, and the text says so instead of inviting.
  return <Invitation invites={hasOpenCase ? strings.role_mortician_night_view_active : strings.role_night_no_action} />
}

export const mortician: RoleViews = {
  seatOverlay: MorticianSeat,
  seatIcon: MorticianSeatIcon,
  nightText: MorticianNightControlView,
}
