/*
 * Shows a role and its icon over a seat when werewolfInfoForPlayer brings something new. The role
 * present at mounting is remembered unless it is news, and a role that differs from it starts a
 * Passing. For the blind werewolf's information kindLabel replaces the role's name, while the icon
 * still comes from the same role.
 */
import {useState} from 'react'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useIsNews} from '~/game/screen/layers'
import {seats} from '~/game/board/seats'
import {Passing} from '~/game/board/overlays/Passing'
import {overPicture, SeatPanel} from '~/game/board/overlays/SeatPanel'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {Picture} from '~/ui/pictures/Picture'

/** The blind werewolf smells only what kind of role it is. */
export function kindLabel(role: Role | undefined) {
  // Roles are compared by identity, so a concrete role, like undefined, ends in the default.
  switch (role) {
    case Roles.RANDOM_KILLER:
      return strings.role_blind_werewolf_view_killer
    case Roles.RANDOM_VILLAGE_NORMAL:
      return strings.role_blind_werewolf_view_regular_villager
    case Roles.RANDOM_VILLAGE_STRONG:
      return strings.role_blind_werewolf_view_strong_villager
    case Roles.RANDOM_VOTING:
      return strings.role_blind_werewolf_view_voting
    case Roles.RANDOM_WEREWOLF:
      return strings.role_werewolf_name
    default:
      return strings.role_blind_werewolf_view_other
  }
}
/** What the pack has just learnt about this player. */
export function WerewolfInfoOverlay({index}: {readonly index: number}) {
  const info = useQuery(seats[index]!.werewolfInfoForPlayer)
  const isNews = useIsNews()
  // If there was no information at mounting this is undefined as well, and the first to arrive is
  // shown.
  const [known] = useState(isNews ? undefined : info?.role)
  // The role's id as key restarts the show for another role. It begins to fade at 4000 ms and is
  // gone at 5000.
  return (
    info &&
    info.role !== known && (
      <Passing key={info.role.id} stays={4000} takes={1000} style={overPicture} testID={`pack-knows-${index}`}>
        <SeatPanel word={info.isBlindWerewolfInfo ? kindLabel(info.role) : info.role.name}>
          <Picture source={info.role.pngIconFilledSource} style={picture} />
        </SeatPanel>
      </Passing>
    )
  )
}
const picture = {width: '100%', height: '100%'} as const
