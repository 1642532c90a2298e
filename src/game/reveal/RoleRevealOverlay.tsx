/** Lies over the game until its first night, and tells the player who they are. */
import {useEffect} from 'react'
import {useDispatch, useQuery} from '~/base/react'
import {equippedRoleCard} from '~/game/abilities/EquippedCard'
import {RoleRevealAdvancedContainer} from '~/game/reveal/RoleRevealAdvancedContainer'
import {RoleRevealBasicContainer} from '~/game/reveal/RoleRevealBasicContainer'
import {RoleRevealSpectator} from '~/game/reveal/RoleRevealSpectator'
import {KEY_AVAILABLE_ADVANCED_ROLES} from '~/game/state/ownRole'
import {ownRole, selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {isRevealPhase} from '~/game/state/queries/status'
import {hideCardDetails} from '~/rolecards/state/keys'

export function RoleRevealOverlay() {
  const dispatch = useDispatch()
  const isSpectator = useQuery(selfIsSpectator)
  const show = useQuery(isRevealPhase)
  const role = useQuery(ownRole)
  const advancedRoles = useQuery(KEY_AVAILABLE_ADVANCED_ROLES)
  const hasCard = useQuery(state => !!equippedRoleCard(state))
  // The card's details, opened beside the reveal, would cover the first night.
  useEffect(() => {
    if (show && hasCard) return () => void dispatch(hideCardDetails())
  }, [show, hasCard, dispatch])
  // It has to be there before the game begins, to see it begin.
  if (isSpectator) return <RoleRevealSpectator />
  if (!show || !role) return null
  return advancedRoles?.length ? (
    <RoleRevealAdvancedContainer role={role} advancedRoles={advancedRoles} />
  ) : (
    <RoleRevealBasicContainer role={role} />
  )
}
