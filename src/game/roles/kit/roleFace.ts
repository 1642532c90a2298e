import {useQuery} from '~/base/react'
import {roleIcons} from '~/game/state/queries/roles'
import {findRoleById} from '~/roles/records/all'

/** Icon and name of a role as this game shows it; nothing for a role that this build does not know. */
export function useRoleFace() {
  const images = useQuery(roleIcons)
  return (roleId: string) => {
    const role = findRoleById(roleId)
    return role && {image: images[role.id] ?? role.pngIconFilledSource, word: role.name}
  }
}
