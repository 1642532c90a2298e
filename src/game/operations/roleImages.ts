/** Which icon each role shows in this game: players can give roles other ones. */
import type {RootState} from '~/base/store'
import {roleIconsById} from '~/core/state/catalogue'
import {lookUp} from '~/core/records/byId'
import {KEY_ROLE_IMAGE_SMALL_SOURCES, KEY_ROLE_IMAGE_SOURCES, roleImageSourcesSet} from '~/game/state/status'
import type {ImageSource} from '~/platform/services'
import {ALL_ROLES} from '~/roles/records/all'

const iconOf = (state: RootState, iconId: string | undefined) => lookUp(roleIconsById(state), iconId)

/** By role id the id of the icon; no action without such a table. */
export function roleImagesFrom(state: RootState, iconIds: Readonly<Record<string, string>> | undefined) {
  // Without a table the images already in the state stay as they are.
  if (!iconIds) return []
  const roleImageSources: Record<string, ImageSource> = {}
  const roleImageSmallSources: Record<string, ImageSource> = {}
  // Goes through all roles rather than the table, so a role without an entry gets its own picture
  // back. Each size falls back by itself: an icon with only a large image is shown large, next to
  // the role's own small one.
  for (const role of ALL_ROLES) {
    const icon = iconOf(state, iconIds[role.id])
    roleImageSources[role.id] = icon?.roleIconImage?.imageSrc ?? role.pngIconFilledSource
    roleImageSmallSources[role.id] = icon?.roleIconSmallImage?.imageSrc ?? role.pngIconFilledSmallSource
  }
  return [roleImageSourcesSet({roleImageSources, roleImageSmallSources})]
}

/**
 * Changes one role and copies the entries of the others. A size the icon lacks keeps the picture
 * shown so far, unlike above, and an icon that is not found changes nothing.
 */
export function roleImageChanged(state: RootState, roleId: string, iconId: string | undefined) {
  const icon = iconOf(state, iconId)
  const large = icon?.roleIconImage?.imageSrc
  const small = icon?.roleIconSmallImage?.imageSrc
  return icon
    ? [
        roleImageSourcesSet({
          roleImageSources: {...KEY_ROLE_IMAGE_SOURCES(state), ...(large && {[roleId]: large})},
          roleImageSmallSources: {...KEY_ROLE_IMAGE_SMALL_SOURCES(state), ...(small && {[roleId]: small})},
        }),
      ]
    : []
}
