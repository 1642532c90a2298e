/*
 * Shows the locksmith's lock ability and, to any player, the locks they receive. The button, the
 * seat targets and the night text all read the same `lock` ability from the state file, so they
 * change together when it is armed. The seat icon follows the placed lock instead. The pieces
 * under `everybody` depend only on state filled by server events, so they work for players of
 * other roles.
 */
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {BarAbility} from '~/game/roles/kit/ability'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Announcement} from '~/game/roles/kit/Announcement'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import {hasActiveLock, isLocked, KEY_HAS_LOCK, lock, locksReceived} from '~/game/roles/locksmith/state'
import {roleHintIds} from '~/intros/ids'
import {SOUNDS} from '~assets/out/sounds'

const LocksmithControlBarItem = () => (
  <AbilityButton ability={lock} image="keymaker_usekey" label={strings.role_locksmith_lock} />
)

const LocksmithSeat = ({playerId}: SeatPieceProps) => (
  <ArmedTargets ability={lock} playerId={playerId} image="keymaker_usekey" label={strings.role_seat_protect} />
)

const LocksmithSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={isLocked}
    imgSrc="locksmith_lock_small"
    hintTitle={strings.role_locksmith_name}
    hintMsg={strings.role_locksmith_select_player}
    gameGridHintId={roleHintIds.LOCKMAKER_USE_HINT}
  />
)

/**
 * The order matters: a blocked ability gives the "no action" text even if a lock is placed, and an
 * armed one asks for a player before the placed lock is looked at. With one lock placed and
 * nothing armed, the text offers to move it; with none, to place one.
 */
const nightText: Query<string> = state => {
  if (!lock.isEnabled(state)) return strings.role_night_no_action
  if (lock.isActive(state)) return strings.role_locksmith_night_action_select
  return hasActiveLock(state) ? strings.role_locksmith_night_action_move : strings.role_locksmith_night_action_place
}
const LocksmithNightControlView = () => <Invitation invites={useQuery(nightText)} />

/**
 * A button that only informs: it is never enabled and has no press of its own.
 */
const heldLock: BarAbility = {isEnabled: () => false}
const LocksmithPlayerHasLockControlBarItem = () => (
  <AbilityButton
    ability={heldLock}
    image="locksmith_lock_small"
    label={strings.role_locksmith_has_lock}
    caption={strings.role_locksmith_has_lock_caption}
  />
)

/**
 * Reacts to the count of locks received, not to KEY_HAS_LOCK, which would stay true and show no
 * change if a second lock came while one is held.
 */
const LocksmithOverlay = () => (
  <Announcement when={locksReceived.count} imgSrc="locksmith_lock" sound={SOUNDS.REWARD} size="60%" />
)

/**
 * The first four pieces are for the locksmith alone. The bar item under `everybody` is mounted
 * only while KEY_HAS_LOCK is true.
 */
export const locksmith: RoleViews = {
  controlItem: LocksmithControlBarItem,
  seatOverlay: LocksmithSeat,
  seatIcon: LocksmithSeatIcon,
  nightText: LocksmithNightControlView,
  everybody: {
    LocksmithOverlay,
    LocksmithPlayerHasLockControlBarItem: {Piece: LocksmithPlayerHasLockControlBarItem, while: KEY_HAS_LOCK},
  },
}
