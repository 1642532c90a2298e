/*
 * Shows the poisoning to both sides. The candy wolf gets a button that arms the ability, seats to
 * aim at and a mark on the poisoned player. The victim gets an announcement and a mark on the own
 * seat, both governed by isSelfPoisoned and offered to all roles, because the victim's role is not
 * known beforehand.
 */
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {candyWolfPlayerIsPoisoned, isSelfPoisoned, poison} from '~/game/roles/candyWolf/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Announcement} from '~/game/roles/kit/Announcement'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {hasId} from '~/game/roles/kit/targets'

const CandyWolfControlBarItem = () => (
  <AbilityButton ability={poison} image="candy_wolf_action_button" label={strings.role_candy_wolf_button} />
)

const CandyWolfSeatOverlay = ({playerId}: SeatPieceProps) => (
  <SeatTargets ability={poison} playerId={playerId} image="candy_wolf_overlay" />
)

const CandyWolfSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={candyWolfPlayerIsPoisoned}
    imgSrc="candy_wolf_grid_icon"
    hintTitle={strings.role_candy_wolf_poisoned_hint_title}
    hintMsg={strings.role_candy_wolf_poisoned_hint_msg}
  />
)

/**
 * The test picks out the own seat and says nothing about poison. The 'while' condition at the
 * registration below adds that, and without it the mark would sit there all game.
 */
const CandyWolfSeatIconSelfPoisoned = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={hasId(ownPlayerId)}
    imgSrc="candy_wolf_grid_icon"
    hintTitle={strings.role_candy_wolf_poisoned_hint_title}
    hintMsg={strings.role_candy_wolf_self_poisoned_hint_msg}
  />
)

const CandyWolfPoisonOverlay = () => <Announcement when={isSelfPoisoned} imgSrc="candy_wolf_active_overlay" />

/**
 * Whatever stands under 'everybody' does not depend on having this role. Moving the two victim
 * pieces up to the role's own entries would hide them from the players they are meant for.
 */
export const candyWolf: RoleViews = {
  controlItem: CandyWolfControlBarItem,
  seatOverlay: CandyWolfSeatOverlay,
  seatIcon: CandyWolfSeatIcon,
  everybody: {
    CandyWolfPoisonOverlay,
    CandyWolfSeatIconSelfPoisoned: {Piece: CandyWolfSeatIconSelfPoisoned, while: isSelfPoisoned},
  },
}
