/*
 * Shows the jail to the jailer, to the prisoner and to the prisoner's team. The jailer gets a
 * button that switches from `jail` to `execute` at night, bars on the prisoner's seat and the
 * night text. The pieces under `everybody` are kept apart from the jailer's own: bars across the
 * view for a prisoner, and darkness or bars for single seats. They all read the role's state
 * through queries and store nothing themselves.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {Bars, JailDarkness, SeatBars} from '~/game/roles/jailer/Bars'
import {
  darkenPlayer,
  darkensSeats,
  execute,
  isJailedTeamMember,
  jail,
  KEY_TEAM_MEMBER_JAILED_ID,
  killedThisNight,
  prisonerId,
  selfIsPrisoner,
} from '~/game/roles/jailer/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {seats} from '~/game/board/seats'
import {KEY_DAY} from '~/game/state/phase'
import {isNight} from '~/game/state/queries/status'
import {useIsLargeWindow} from '~/ui/layout/window'

function JailerControlBarItem() {
  const night = useQuery(isNight)
  if (night) return <AbilityButton ability={execute} image="jailer_shoot" label={strings.role_jailer_execute} />
  return (
    <AbilityButton
      ability={jail}
      image="jailer_handcuffs_sticker"
      label={strings.role_jailer_choose_prisoner}
      caption={strings.role_jailer_choose_prisoner_caption}
    />
  )
}

function JailerSeat({index, playerId}: SeatPieceProps) {
  // An execution opens the bars through `killedThisNight`, without waiting for `prisonerId` to
  // drop the player.
  const isPrisoner = useQuery(state => prisonerId(state) === playerId && !killedThisNight(state))
  return (
    <>
      <SeatBars index={index} isClosed={isPrisoner} />
      <SeatTargets
        ability={jail}
        playerId={playerId}
        image="jailer_handcuffs_sticker"
        label={strings.role_jailer_seat_jail}
      />
    </>
  )
}

function JailerNightControlView() {
  const day = useQuery(KEY_DAY)
  const hasExecuted = useQuery(killedThisNight)
  if (day <= 1) return `${strings.role_night_no_action_night_one}\n${strings.role_jailer_no_target_selected2}`
  // Must come before the `ChoiceText` below. An executed prisoner no longer counts as living, so
  // `prisonerId` gives undefined and the jail would be described as empty.
  if (hasExecuted) return strings.role_jailer_executed
  const emptyJail = `${strings.role_jailer_no_target_selected1}\n\n${strings.role_jailer_no_target_selected2}`
  return <ChoiceText target={prisonerId} invites={emptyJail} tells={strings.role_jailer_prisoner} />
}

/** Darkens the seats around the jail, and shows a team which of its members is in it. */
function JailerJailedSeat({index}: {readonly index: number}) {
  const playerId = useQuery(seats[index]!.playerId)
  const isDarkened = useQuery(darkenPlayer(playerId))
  // An empty seat has no player id and must not match a stored id that is undefined as well.
  const isJailed = useQuery(state => playerId !== undefined && isJailedTeamMember(playerId)(state))
  // Darkness takes precedence, so a darkened seat has no bars from this piece.
  if (isDarkened) return <JailDarkness />
  return <SeatBars index={index} isClosed={isJailed} />
}

function JailedByJailerOverlay() {
  const isJailed = useQuery(selfIsPrisoner)
  const isWide = useIsLargeWindow()
  // Rendered for free players too, because `Bars` has to stay mounted to play the rising movement.
  // It draws nothing once open.
  return <Bars isClosed={isJailed} image={isWide ? 'jailer_bars_wide' : 'jailer_bars'} />
}

export const jailer: RoleViews = {
  controlItem: JailerControlBarItem,
  seatOverlay: JailerSeat,
  nightText: JailerNightControlView,
  everybody: {
    JailedByJailerOverlay,
    JailerJailedSeat: {
      Piece: JailerJailedSeat,
      // Looks at the stored id and not at its day, so the piece outlives the moment when
      // `isJailedTeamMember` turns false.
      while: state => darkensSeats(state) || KEY_TEAM_MEMBER_JAILED_ID(state) !== undefined,
    },
  },
}
