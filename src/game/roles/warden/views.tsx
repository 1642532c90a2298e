/*
 * Draws the warden's controls and the jail that others see too. The warden gets buttons for
 * jailing and handing over a weapon, seat targets, two seat icons and a night text naming the
 * prisoners. The kill button and the jailed seats are listed under everybody instead, since a
 * prisoner or a prisoner's teammate can have any role; each is tied to a condition from the state
 * module. All rules come from that module, and the components only turn its queries into pictures
 * and text.
 */
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {JailDarkness, SeatBars} from '~/game/roles/jailer/Bars'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import * as cell from '~/game/roles/warden/state'
import {seats} from '~/game/board/seats'
import {selfIsWerewolf} from '~/game/state/queries/ownPlayer'
import {playerById} from '~/game/state/queries/people'
import {introIds, roleHintIds} from '~/intros/ids'
import {Picture} from '~/ui/pictures/Picture'

const WardenControlBarItemJail = () => (
  <AbilityButton
    ability={cell.jail}
    image="icon_warden_jail_small"
    label={strings.role_warden_choose_prisoners}
    caption={strings.role_warden_choose_prisoners_caption}
    introId={introIds.WARDEN_JAIL_VISITED}
  />
)

const WardenControlBarItemWeapon = () => (
  <AbilityButton
    ability={cell.giveWeapon}
    image="icon_warden_giveweapon"
    label={strings.role_warden_give_weapon}
    caption={strings.role_warden_weapon_caption}
    introId={introIds.WARDEN_WEAPON_VISITED}
    hideUses
  />
)

function WardenControlBarItemKill() {
  // Image and wording depend on the holder's side: a werewolf breaks out, anyone else uses the
  // weapon. The ability is the same for both.
  const isWerewolf = useQuery(selfIsWerewolf)
  return (
    <AbilityButton
      ability={cell.wieldWeapon}
      image={isWerewolf ? 'icon_warden_breakjail' : 'icon_warden_weaponshoot'}
      label={isWerewolf ? strings.role_warden_break_out : strings.role_warden_use_weapon}
      caption={isWerewolf ? strings.role_warden_break_out : strings.common_kill}
      introId={introIds.WARDEN_KILL_VISITED}
    />
  )
}

const WardenSeatOverlay = ({playerId}: SeatPieceProps) => (
  <ArmedTargets
    ability={cell.jail}
    playerId={playerId}
    image="icon_warden_jail"
    label={strings.role_jailer_seat_jail}
  />
)

/**
 * Explains why a seat cannot be picked today: the same query removes last night's prisoners from
 * the jail targets.
 */
const WardenSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={cell.wasJailedLastNight}
    imgSrc="icon_warden_cannotjail"
    hintTitle={strings.role_warden_grid_icon_hint_title}
    hintMsg={strings.role_warden_grid_icon_hint_message}
    gameGridHintId={roleHintIds.WARDEN_CANNOT_JAIL_HINT}
  />
)

const WardenSeatIconJailed = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={cell.isPickedForTonight}
    imgSrc="icon_warden_jail_small"
    hintImage="icon_warden_jail"
    hintTitle={strings.common_selected_player}
    hintMsg={strings.role_warden_jailed_hint_message}
  />
)

function WardenNightText() {
  // With fewer than two prisoners the missing ids are undefined, and so are their names. Both
  // names are read before the first return, because hooks must run in the same order on each
  // render. No name gives the empty cell text, one the singular sentence, two the plural.
  const [first, second] = useQuery(cell.prisonerIds)
  const secondName = useQuery(playerById(second))?.getUsernameWithGridIndex()
  const firstName = useQuery(playerById(first))?.getUsernameWithGridIndex()
  if (!firstName) return <Invitation invites={strings.role_warden_empty_cell} />
  if (!secondName) return strings.formatString(strings.role_warden_prisoner, firstName)
  return strings.formatString(strings.role_warden_prisoners, firstName, secondName)
}

function WardenJailedSeat({index}: {readonly index: number}) {
  // Works by seat index, so the index must belong to an existing seat. The seat may still have no
  // player, which is why both queries below test playerId first.
  const playerId = useQuery(seats[index]!.playerId)
  const isDarkened = useQuery(state => !!playerId && cell.darkenPlayer(playerId)(state))
  const isJailed = useQuery(state => !!playerId && cell.isBehindBars(playerId)(state))
  const selfIsPrisoner = useQuery(cell.selfIsPrisoner)
  // A seat that is not darkened keeps its bars mounted even when open, so that isClosed can change
  // on the same component.
  if (!isDarkened) return <SeatBars index={index} isClosed={isJailed} jail="warden" />
  return (
    <JailDarkness>
      {selfIsPrisoner && <Picture name="warden_bars" tint="black" resizeMode="stretch" style={styles.bars} />}
    </JailDarkness>
  )
}

const styles = StyleSheet.create({bars: {width: '100%', height: '100%'}})

export const warden: RoleViews = {
  controlItem: [WardenControlBarItemJail, WardenControlBarItemWeapon],
  seatOverlay: WardenSeatOverlay,
  seatIcon: [WardenSeatIcon, WardenSeatIconJailed],
  nightText: WardenNightText,
  everybody: {
    WardenControlBarItemKill: {Piece: WardenControlBarItemKill, while: cell.hasWeapon},
    WardenJailedSeat: {Piece: WardenJailedSeat, while: cell.knowsOfCell},
  },
}
