/*
 * Draws the top card of a profile: portrait, icon, clan tag with name, level, and a line for a
 * censored profile. ProfileHeader reads the flags of the profile to decide which parts appear, and
 * spreads the same profile into Portrait and Level. For the own player the avatar, background and
 * icon come from the own state; for others they come from the player record and the loaded avatar
 * slots. Data only flows downwards here, and the one action is the tap on the level icon, which
 * opens its explanation.
 */
import {View} from 'react-native'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {lookUp} from '~/core/records/byId'
import {backgroundsById} from '~/core/state/catalogue'
import {ownPlayerAvatar} from '~/core/state/ownPlayer'
import {introIds} from '~/intros/ids'
import {introWasVisited} from '~/intros/state'
import {AvatarImageAnimated} from '~/inventory/components/AvatarImage'
import {activeProfileIconInfo, wornBackground} from '~/inventory/state/outfit'
import {MODAL_LEVEL_ICON_INFO} from '~/profile/dialogIds'
import type {ShownProfile} from '~/profile/sections/shownProfile'
import {avatarSlotsOfPlayer} from '~/profile/state/profile'
import {Motion} from '~/ui/animation/Motion'
import {LevelIcon} from '~/ui/indicators/Progress'
import {Card} from '~/ui/layout/Card'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'
import {ProfileIconImage} from '~/ui/pictures/ProfileIcon'
import {ThemedBackground} from '~/ui/pictures/ThemedBackground'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** A zero-width space: a long name moves below its clan tag instead of breaking in the middle. */
const BREAK_OPPORTUNITY = '\u200b'

/**
 * Lowest level at which the icon may glow: level 5 stays still, level 6 glows. A tap explains the
 * level at lower levels too.
 */
const LEVEL_HINT_FROM = 6

/** The player in their first outfit, before their background. */
function Portrait({player, isSelf}: ShownProfile) {
  const styles = useStyles()
  const isLarge = useIsLargeWindow()
  // Hooks can't be conditional, so the slots are queried for the own player as well, though the
  // result only serves other players. Without a first slot there is no avatar, and the background
  // is drawn alone.
  const firstSlot = useQuery(avatarSlotsOfPlayer(player.id))?.[0]
  const ownAvatar = useQuery(ownPlayerAvatar)
  const background = useQuery(state =>
    isSelf ? wornBackground(state) : lookUp(backgroundsById(state), player.equippedBackgroundId),
  )
  const avatar = isSelf ? ownAvatar : firstSlot?.asAvatar()
  // The avatar is a square 10 smaller than this height, so 210 gives 200 and 150 gives 140. It
  // stands on the bottom edge, which leaves the gap above the head.
  const height = isLarge ? 210 : 150
  return (
    <View style={[styles.portrait, {height}]}>
      <ThemedBackground background={background} />
      {avatar && <AvatarImageAnimated avatar={avatar} width={height - 10} height={height - 10} time={400} />}
    </View>
  )
}

function Level({player: {level = 1}, isSelf}: ShownProfile) {
  const dispatch = useDispatch()
  const wasExplained = useQuery(introWasVisited(introIds.DASHBOARD_LEVEL_ICON_INFO_VISITED))
  // A plain call and not a subscription: a change of the foreground screen takes effect at the
  // next render.
  const canExplain = isSelf && NavigationService.isDashboardInForeground()
  const explain = () => dispatch(showModal(MODAL_LEVEL_ICON_INFO, {isSelf}))
  return (
    <Motion
      name={canExplain && level >= LEVEL_HINT_FROM && !wasExplained ? 'glow' : undefined}
      duration={2000}
      repeat={2}
    >
      <LevelIcon level={level} width={46} onPress={canExplain ? explain : undefined} />
    </Motion>
  )
}

/**
 * An anonymous profile loses the portrait, icon, clan tag and censored line, but `name` is still
 * shown, so the caller must pass one that may be seen. The level is left out only for another
 * player's ranked profile.
 */
export function ProfileHeader({profile, name}: {profile: ShownProfile; name: string}) {
  const styles = useStyles()
  const isLow = useIsLowWindow()
  const {player, isSelf, isAnonymous, isRanked, isCensored} = profile
  const ownIcon = useQuery(activeProfileIconInfo)
  return (
    <Card flush>
      {!isAnonymous && !isLow && <Portrait {...profile} />}
      <View style={styles.nameLine}>
        {!isAnonymous && <ProfileIconImage profileIconInfo={isSelf ? ownIcon : player.profileIconInfo} size={44} />}
        <ThemedText variant="title" numberOfLines={2} style={styles.name}>
          {!isAnonymous && !!player.clanTag && (
            <ThemedText variant="span" secondary>
              {player.clanTag}
              {config.clans.clanTagSeparator}
              {BREAK_OPPORTUNITY}
            </ThemedText>
          )}
          {name}
        </ThemedText>
        {(isSelf || !isRanked) && <Level {...profile} />}
      </View>
      {isCensored && !isAnonymous && (
        <ThemedText accent variant="small" style={styles.censored}>
          {strings.profile_censored_info}
        </ThemedText>
      )}
    </Card>
  )
}

const useStyles = themedStyles(({look}) => ({
  portrait: {alignItems: 'center', justifyContent: 'flex-end', overflow: 'hidden', backgroundColor: look.well},
  nameLine: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 10,
    minHeight: 60,
  },
  name: {flex: 1},
  censored: {paddingHorizontal: 14, paddingBottom: 12},
}))
