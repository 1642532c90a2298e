/*
 * Joins the nightly check and the marking by day into one seat overlay, and adds the control
 * buttons and the night text. The role's own pieces read `roleCheck`, `mark` and `resign` from the
 * state module. The mark itself is registered under `everybody`, apart from those pieces, and
 * depends on the day stored for each marked player.
 */
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {CheckedSeat} from '~/game/roles/kit/CheckedSeat'
import {FoundRole} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {useRoleFace} from '~/game/roles/kit/roleFace'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {SorcererMark} from '~/game/roles/sorcerer/SorcererMark'
import {mark, resign, roleCheck} from '~/game/roles/sorcerer/state'
import {ResignButton} from '~/game/roles/wolfSeer/ResignButton'
import {seats} from '~/game/board/seats'
import {KEY_DAY} from '~/game/state/phase'
import {KEY_SORCERER_MARKED_PLAYER_DAYS} from '~/game/state/teams'
import {introIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'

/**
 * `useRoleFace()` is a hook although it stands among the props, so it must not be moved behind a
 * condition.
 */
const SorcererSeat = ({playerId}: SeatPieceProps) => (
  <>
    <CheckedSeat {...roleCheck} playerId={playerId} targetId={roleCheck.KEY_TARGET_ID} show={useRoleFace()} />
    <SeatTargets
      ability={mark}
      playerId={playerId}
      image="role_sorcerer_mark_large"
      label={strings.role_sorcerer_seat_mark}
    />
  </>
)

const SorcererControlBarItem = () => (
  <AbilityButton ability={mark} image="role_sorcerer_mark" label={strings.role_sorcerer_mark} />
)

/**
 * While the feature flag is off this returns false, which React renders as nothing. The flag
 * governs only the button, not the `resign` ability.
 */
function SorcererControlBarItemResign() {
  const canResign = useQuery(featureFlag('sorcererBuffActive'))
  return canResign && <ResignButton ability={resign} introId={introIds.SORCERER_RESIGN_VISITED} />
}

const SorcererNightControlView = () => (
  <FoundRole target={roleCheck.KEY_TARGET_ID} role={roleCheck.result} invites={strings.role_sorcerer_select_target1} />
)

/**
 * Goes from the seat's index to its player, then compares the day that player was marked with the
 * current day. A player marked on day 3 shows the large mark while the day is 3, and no longer on
 * day 4. The index must belong to an existing seat.
 */
const isMarkedToday =
  (index: number): Query<boolean> =>
  state =>
    KEY_SORCERER_MARKED_PLAYER_DAYS(state)[seats[index]!.playerId(state) ?? ''] === KEY_DAY(state)

export const sorcerer: RoleViews = {
  seatOverlay: SorcererSeat,
  controlItem: [SorcererControlBarItem, SorcererControlBarItemResign],
  nightText: SorcererNightControlView,
  everybody: {SorcererMark: {Piece: SorcererMark, on: isMarkedToday}},
}
