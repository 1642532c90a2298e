import {MODAL_PROFILE} from '~/profile/dialogIds'
import {showModal} from '~/base/modals'
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {config} from '~/base/config'
import {useDispatch} from '~/base/react'
import {Touchable} from '~/ui/buttons/Touchable'
import {LevelIcon} from '~/ui/indicators/Progress'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {ProfileIconImage, type ProfileIconImageProps} from '~/ui/pictures/ProfileIcon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

interface PlayerRowProps {
  /** Any record with these fields: a friend, a member, a search result. */
  player: {
    readonly id?: string
    readonly username?: string
    readonly clanTag?: string
    readonly level?: number
    readonly profileIconInfo?: ProfileIconImageProps['profileIconInfo']
  }
  subtitle?: string
  /** Before the icon: a rank, a check box. */
  left?: ReactNode
  /** In place of the player's icon, outside the pressable part: an icon that is a button of its own. */
  icon?: ReactNode
  /** After the name: a star, a status dot. */
  marks?: ReactNode
  /** At the end, outside the pressable part: a score, buttons. */
  right?: ReactNode
  /** The own row in a ranking, a selected one. */
  isHighlighted?: boolean
  /** Opens the player's profile when not given. */
  onPress?: () => void
  onLongPress?: () => void
}

const useStyles = themedStyles(({look}) => ({
  row: {flexDirection: 'row', alignItems: 'center', borderRadius: 14, borderWidth: 2, borderColor: 'transparent'},
  highlighted: {backgroundColor: look.well, borderColor: look.accent},
  main: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 52, padding: 6, borderRadius: 12},
  pressed: {backgroundColor: look.well},
  words: {flex: 1, minWidth: 0},
  line: {flexDirection: 'row', alignItems: 'center', gap: 6},
  wrapping: {flexWrap: 'wrap', rowGap: 2},
  shrinking: {flexShrink: 1},
  right: {flexDirection: 'row', alignItems: 'center', gap: 10, paddingLeft: 4, paddingRight: 8},
  tightRight: {gap: 6, paddingLeft: 0, paddingRight: 2},
}))

/** A player in a list: icon, clan tag and name, level. */
export function PlayerRow({
  player,
  subtitle,
  left,
  icon,
  marks,
  right,
  isHighlighted,
  onPress,
  onLongPress,
}: PlayerRowProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const {id, username, clanTag, level, profileIconInfo} = player
  // Beside a button the smallest phones have room for the name only: its tag is left out, its marks lie below.
  const isTight = useIsNarrowWindow() && !!right
  const press = onPress ?? (id ? () => dispatch(showModal(MODAL_PROFILE, {playerId: id})) : undefined)
  const content = (
    <>
      {left}
      {!icon && <ProfileIconImage profileIconInfo={profileIconInfo} size={38} />}
      <View style={styles.words}>
        <View style={styles.line}>
          <ThemedText variant="heading" numberOfLines={1} style={styles.shrinking}>
            {!!clanTag && !isTight && (
              <ThemedText variant="span" secondary>
                {clanTag}
                {config.clans.clanTagSeparator}
              </ThemedText>
            )}
            {username}
          </ThemedText>
          {!isTight && marks}
        </View>
        {(!!subtitle || (isTight && !!marks)) && (
          <View style={[styles.line, styles.wrapping]}>
            {!!subtitle && (
              <ThemedText variant="small" secondary numberOfLines={2} style={styles.shrinking}>
                {subtitle}
              </ThemedText>
            )}
            {isTight && marks}
          </View>
        )}
      </View>
      {level !== undefined && <LevelIcon level={level} width={32} containerStyle={{pointerEvents: 'none'}} />}
    </>
  )
  return (
    <View style={[styles.row, isHighlighted && styles.highlighted]}>
      {icon}
      {press ? (
        <Touchable onPress={press} onLongPress={onLongPress} style={styles.main} pressedStyle={styles.pressed}>
          {content}
        </Touchable>
      ) : (
        <View style={styles.main}>{content}</View>
      )}
      {!!right && <View style={[styles.right, isTight && styles.tightRight]}>{right}</View>}
    </View>
  )
}
