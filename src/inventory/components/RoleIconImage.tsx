import type {ImageStyle, StyleProp} from 'react-native'
import {useQuery} from '~/base/react'
import {shownRoleIconByRole} from '~/inventory/state/roleIcons'
import type {ImageSource} from '~/platform/services'
import type {Role} from '~/roles/records/role'
import {Picture} from '~/ui/pictures/Picture'

export const RoleIconImage = ({
  imageSrc,
  style,
  alt,
}: {
  imageSrc: ImageSource | undefined
  style?: StyleProp<ImageStyle>
  alt?: string | undefined
}) => <Picture source={imageSrc} style={style} alt={alt} />

/** A role as this player likes to see it: with the icon that they have equipped for it, or its own. */
export function EquippedRoleIconImage({
  role,
  small,
  ...rest
}: {
  role: Role | undefined
  small?: boolean
  style?: StyleProp<ImageStyle>
  alt?: string
}) {
  const icon = useQuery(state => role && shownRoleIconByRole(state).get(role.id))
  const own = small ? role?.pngIconFilledSmallSource : role?.pngIconFilledSource
  return (
    <RoleIconImage {...rest} imageSrc={(small ? icon?.roleIconSmallImage : icon?.roleIconImage)?.imageSrc ?? own} />
  )
}
