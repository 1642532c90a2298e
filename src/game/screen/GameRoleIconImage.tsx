import type {ImageStyle, StyleProp} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {KEY_ROLE_IMAGE_SMALL_SOURCES, KEY_ROLE_IMAGE_SOURCES} from '~/game/state/status'
import {RoleIconImage} from '~/inventory/components/RoleIconImage'
import type {ImageSource} from '~/platform/services'
import type {Role} from '~/roles/records/role'
import {setting} from '~/settings/state'

interface GameRoleIconProps {
  readonly role: Role
  readonly small?: boolean
  readonly style?: StyleProp<ImageStyle>
  readonly alt?: string
}

const iconOf =
  (role: Role, small: boolean): Query<ImageSource | undefined> =>
  state => {
    const shown = setting('cosmeticsShowRoleIcons')(state)
      ? (small ? KEY_ROLE_IMAGE_SMALL_SOURCES : KEY_ROLE_IMAGE_SOURCES)(state)
      : {}
    return Object.hasOwn(shown, role.id)
      ? shown[role.id]
      : small
        ? role.pngIconFilledSmallSource
        : role.pngIconFilledSource
  }
/** Every role that a game shows: its players can give roles other icons, and the viewer can do without them. */
export const GameRoleIconImage = ({role, small = false, ...rest}: GameRoleIconProps) => (
  <RoleIconImage {...rest} imageSrc={useQuery(iconOf(role, small))} />
)
