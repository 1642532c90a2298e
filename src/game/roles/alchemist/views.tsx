/*
 * Shows the two potions on the control bar, on the seats and in the night text, all from the
 * queries of the role's state. A button arms a potion, the seats then offer its targets, and a
 * potion given leaves an icon behind. The announcement of a received potion stands under
 * `everybody`, because it concerns the receiver and not the giver.
 */
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {
  giveGreen,
  giveRed,
  greenPotionsLeft,
  greenTarget,
  holdsRedPotion,
  potionReceived,
  redPotionsLeft,
  redTarget,
} from '~/game/roles/alchemist/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Announcement} from '~/game/roles/kit/Announcement'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {KillerText} from '~/game/roles/kit/KillerText'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {matchingAll, type PlayerTest} from '~/game/roles/kit/targets'

/**
 * The count is added for the buttons alone. The seats get the plain abilities, because a count of
 * 0 there would keep a given potion from being moved.
 */
const greenButton = {...giveGreen, uses: greenPotionsLeft}
const redButton = {...giveRed, uses: redPotionsLeft}

const AlchemistControlBarItemGreenPotion = () => (
  <AbilityButton
    ability={greenButton}
    image="alchemist_black_potion_bar"
    label={strings.role_alchemist_green_potion_title}
    caption={strings.role_alchemist_green_potion_caption}
  />
)

const AlchemistControlBarItemRedPotion = () => (
  <AbilityButton
    ability={redButton}
    image="alchemist_red_potion_bar"
    label={strings.role_alchemist_red_potion_title}
    caption={strings.role_alchemist_red_potion_caption}
  />
)

function AlchemistSeat({playerId}: SeatPieceProps) {
  // Decides the picture before the potion is given: for a player who holds a red one already, the
  // next one kills.
  const redKills = useQuery(holdsRedPotion(playerId))
  const seat = {playerId, label: strings.role_alchemist_seat_give}
  return (
    <>
      <ArmedTargets {...seat} ability={giveGreen} image="alchemist_black_potion" />
      <ArmedTargets
        {...seat}
        ability={giveRed}
        image={redKills ? 'alchemist_red_kill_potion' : 'alchemist_red_potion'}
      />
    </>
  )
}

/**
 * Chosen now and an owner from before: this is the second red potion, the one that kills.
 */
const getsSecondRedPotion = matchingAll(redTarget.playerIsSelected, holdsRedPotion)
/**
 * An exclusive or: either chosen now or an owner from before, but not both. With both true it is
 * false and `getsSecondRedPotion` takes over, so a seat shows one red icon at most.
 */
const hasOneRedPotion: PlayerTest = playerId => state =>
  redTarget.playerIsSelected(playerId)(state) !== holdsRedPotion(playerId)(state)

const AlchemistSeatIcon = ({playerId}: SeatPieceProps) => (
  <>
    <SeatIcon playerId={playerId} on={greenTarget.playerIsSelected} imgSrc="alchemist_black_potion_bar" />
    <SeatIcon playerId={playerId} on={getsSecondRedPotion} imgSrc="alchemist_red_kill_potion_small" />
    <SeatIcon playerId={playerId} on={hasOneRedPotion} imgSrc="alchemist_red_potion_bar" />
  </>
)

/**
 * An armed potion comes first, because its target is what is wanted next, whatever the counts say.
 * With nothing armed the counts decide: 1 green and 1 red ask for a potion, 0 and 1 for the red
 * target, 1 and 0 for the green one, 0 and 0 say that both are given.
 */
const instruction: Query<TextKey> = state => {
  if (giveGreen.isActive(state)) return 'role_alchemist_select_green_target'
  if (giveRed.isActive(state)) return 'role_alchemist_select_red_target_2'
  if (greenPotionsLeft(state) && redPotionsLeft(state)) return 'role_alchemist_select_potion'
  if (redPotionsLeft(state)) return 'role_alchemist_select_red_target_2'
  return greenPotionsLeft(state) ? 'role_alchemist_select_green_target' : 'role_alchemist_potions_given'
}

function AlchemistNightControlView() {
  const text = useQuery(instruction)
  return (
    <KillerText>
      <Invitation invites={strings[text]} />
    </KillerText>
  )
}

/**
 * Watches a counter and not a flag, so a second potion is again a change.
 */
const AlchemistOverlay = () => <Announcement when={potionReceived.count} imgSrc="alchemist_receive_potion" size="75%" />

export const alchemist: RoleViews = {
  controlItem: [AlchemistControlBarItemGreenPotion, AlchemistControlBarItemRedPotion],
  seatOverlay: AlchemistSeat,
  seatIcon: AlchemistSeatIcon,
  nightText: AlchemistNightControlView,
  everybody: {AlchemistOverlay},
}
