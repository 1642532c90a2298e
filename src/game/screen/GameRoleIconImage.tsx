import type {ImageStyle, StyleProp} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {roleIcons, smallRoleIcons} from '~/game/state/queries/roles'
import {RoleIconImage} from '~/inventory/components/RoleIconImage'
import type {ImageSource} from '~/platform/services'
import type {Role} from '~/roles/records/role'

interface GameRoleIconProps {
  readonly role: Role
  readonly small?: boolean
  readonly style?: StyleProp<ImageStyle>
  readonly alt?: string
}

const iconOf =
  (role: Role, small: boolean): Query<ImageSource | undefined> =>
  state => {
    const chosen = (small ? smallRoleIcons : roleIcons)(state)[role.id]
    return chosen ?? (small ? role.pngIconFilledSmallSource : role.pngIconFilledSource)
  }
/** Every role that a game shows: its players can give roles other icons, and the viewer can do without them. */
export const GameRoleIconImage = ({role, small = false, ...rest}: GameRoleIconProps) => (
  <RoleIconImage {...rest} imageSrc={useQuery(iconOf(role, small))} />
)
