import {useQuery} from '~/base/react'
import {KEY_ROLE_IMAGE_SOURCES} from '~/game/state/status'
import {findRoleById} from '~/roles/records/all'

/** Icon and name of a role as this game shows it; nothing for a role that this build does not know. */
export function useRoleFace() {
  const images = useQuery(KEY_ROLE_IMAGE_SOURCES)
  return (roleId: string) => {
    const role = findRoleById(roleId)
    return role && {image: images[role.id] ?? role.pngIconFilledSource, word: role.name}
  }
}
