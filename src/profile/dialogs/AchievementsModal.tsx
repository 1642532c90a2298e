/*
 * Shows a player's achievements in one tab per difficulty or, after a button press, the wins
 * needed for each level. AchievementsModal takes the player from the dialog data, and `contentOf`
 * picks the explanation, an empty text or the rows for each tab. A hidden flow runs beside this: a
 * tap on one icon starts a round in the modal's state, EasterEgg plays it and reports its end, and
 * the fifth round claims an item. The next round can start only after the previous one has ended.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import {ScrollView, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {SOUNDS} from '~assets/out/sounds'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {AvatarItemImage} from '~/inventory/components/AvatarItemImage'
import {claimVoteItem} from '~/inventory/operations/inventory'
import type {AvatarItem} from '~/inventory/records/avatarItem'
import {achievementEasterEggItem} from '~/inventory/state/inventory'
import {AchievementLevelIcon} from '~/profile/components/AchievementLevelIcon'
import {MODAL_ACHIEVEMENTS} from '~/profile/dialogIds'
import {Achievement, EASY, HARD, NORMAL} from '~/profile/records/stats'
import {KEY_PLAYER_ACHIEVEMENTS} from '~/profile/state/stats'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {TabbedListDialog} from '~/ui/dialog/TabbedListDialog'
import {XPBarSimple} from '~/ui/indicators/Progress'
import {EmptyState} from '~/ui/layout/LoadState'
import {colors} from '~/ui/palette'
import {swipeable} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'

/**
 * Levels 0 to 9, since the index serves as the level.
 */
const LEVELS = Array.from({length: 10}, (_, level) => level)
const EASTER_EGG_TAPS = 5

/** Shows the hidden item a little more clearly with each tap. */
function EasterEgg({item, taps, onEnd}: {item: AvatarItem; taps: number; onEnd: () => void}) {
  const styles = useStyles()
  const [isLeaving, setIsLeaving] = useState(false)
  // The modal passes a new `onEnd` at each render. The effect event calls the latest one without
  // being a dependency, so a render doesn't restart the timers or the sound.
  const end = useEffectEvent(onEnd)
  const isFinal = taps === EASTER_EGG_TAPS
  // Rounds one to four last 200 + 100 + 200 = 500 ms. The fifth lasts 1500 + 3000 + 800 = 5300 ms,
  // which leaves time to read the congratulation.
  const [fadeInMs, stayMs, fadeOutMs] = isFinal ? [1500, 3000, 800] : [200, 100, 200]
  useEffect(() => {
    void SoundEffectsManager.playEffect(SOUNDS.COINS)
    // In a short round the fade-out starts after 300 ms and the end is reported after 500 ms, when
    // the fade is over.
    const timers = [
      setTimeout(() => setIsLeaving(true), fadeInMs + stayMs),
      setTimeout(() => end(), fadeInMs + stayMs + fadeOutMs),
    ]
    // Closing the dialog during a round also stops its end from being reported, so a fifth round
    // that is cut short claims nothing.
    return () => timers.forEach(clearTimeout)
  }, [fadeInMs, stayMs, fadeOutMs])
  // The opacity grows by a fifth per round: 0.2 at the first tap, 0.6 at the third and 1 at the
  // fifth.
  return (
    <View style={styles.overlay}>
      <Motion name={isLeaving ? 'fadeOut' : 'fadeIn'} duration={isLeaving ? fadeOutMs : fadeInMs} style={styles.egg}>
        {isFinal && (
          <Motion name="pulse" duration={1500} repeat={Infinity}>
            <ThemedText variant="title">{strings.common_congratulations}</ThemedText>
          </Motion>
        )}
        {item.storeImage && (
          <AvatarItemImage imageInfo={item.storeImage} style={[styles.eggItem, {opacity: taps / EASTER_EGG_TAPS}]} />
        )}
      </Motion>
    </View>
  )
}

function AchievementRow({achievement, onHeadhunter}: {achievement: Achievement; onHeadhunter: () => void}) {
  const styles = useStyles()
  const {look} = useTheme()
  const {title, subtitle, level, imgSrc, points, pointsNextLevel} = achievement
  // Reaching the goal exactly counts as complete. The bar is capped below, so 120 points of 100
  // are drawn as 100 of 100.
  const isComplete = points >= pointsNextLevel
  const icon = <AchievementLevelIcon level={level} imgSrc={imgSrc} />
  // Only the icon with this image name reacts to taps. It makes no sound and doesn't fade when
  // pressed, so nothing gives the hidden item away.
  return (
    <View style={styles.row}>
      {imgSrc.uri?.includes('icon_headhunter_filled') ? (
        <Touchable noSound testID="headhunter-achievement" activeOpacity={1} onPress={onHeadhunter}>
          {icon}
        </Touchable>
      ) : (
        icon
      )}
      <View style={styles.words}>
        <ThemedText variant="heading">{title}</ThemedText>
        <ThemedText variant="small" secondary>
          {isComplete ? `${subtitle} ✓` : subtitle}
        </ThemedText>
        <XPBarSimple
          currentXP={Math.min(points, pointsNextLevel)}
          endXP={pointsNextLevel}
          completed={isComplete}
          background={look.well}
        />
      </View>
    </View>
  )
}

function Explanation({type}: {type: string}) {
  const styles = useStyles()
  // A level without a known number of wins is shown with 0.
  return (
    <>
      <ThemedText>{strings.formatString(strings.achievements_help, Achievement.typeString(type))}</ThemedText>
      <ThemedText secondary>{Achievement.allNamesForType(type)}</ThemedText>
      {LEVELS.map(level => (
        <View key={level} style={styles.row}>
          <AchievementLevelIcon level={level} imgSrc={Achievement.getExampleImageForType(type)} />
          <ThemedText>
            {strings.formatString(strings.achievements_wins, Achievement.neededWinsForLevel(level, type) ?? 0)}
          </ThemedText>
        </View>
      ))}
    </>
  )
}

export function AchievementsModal() {
  const dispatch = useDispatch()
  const styles = useStyles()
  const close = useCloseDialog()
  const {playerId, username} = useDialogData(MODAL_ACHIEVEMENTS)
  const isSelf = useQuery(ownPlayerId) === playerId
  // Achievements that are not in the map and an empty list look the same here: each tab shows the
  // empty text.
  const achievements = useQuery(KEY_PLAYER_ACHIEVEMENTS).get(playerId) ?? []
  const easterEggItem = useQuery(achievementEasterEggItem)
  const [showInfo, setShowInfo] = useState(false)
  // `taps` counts the rounds begun, and `isShown` is true while one is playing. Both start afresh
  // when the dialog is mounted again.
  const [egg, setEgg] = useState({taps: 0, isShown: false})

  const tapHeadhunter = () => {
    // A tap during a round is dropped rather than queued, and after the fifth round further taps
    // do nothing.
    if (easterEggItem && !egg.isShown && egg.taps < EASTER_EGG_TAPS) setEgg({taps: egg.taps + 1, isShown: true})
  }
  const endEgg = () => {
    // Only `isShown` is reset. The count stays, so the next tap continues from it, and removing
    // EasterEgg lets the next round mount it with fresh timers.
    setEgg({...egg, isShown: false})
    if (egg.taps === EASTER_EGG_TAPS) void dispatch(claimVoteItem())
  }
  // Called once per tab. The titles serve as keys, so they must differ within a type.
  const contentOf = (type: string) => {
    if (showInfo) return <Explanation type={type} />
    const ofType = achievements.filter(achievement => achievement.type === type)
    if (!ofType.length) return <EmptyState text={strings.profile_no_achievements} />
    return ofType.map(achievement => (
      <AchievementRow key={achievement.title} achievement={achievement} onHeadhunter={tapHeadhunter} />
    ))
  }
  const listTitle = isSelf
    ? strings.common_your_achievements
    : strings.formatString(strings.common_achievements_of, username)
  return (
    <TabbedListDialog
      title={showInfo ? strings.common_achievements : listTitle}
      doNotHideOnBtnTouch
      handlePositive={close}
      handleNegative={close}
      buttons={[
        {
          title: showInfo ? strings.common_back : strings.achievements_show_levels,
          // The switch is shared by the tabs, so all three change between rows and explanation
          // together.
          onPress: () => setShowInfo(!showInfo),
        },
      ]}
      tabs={[EASY, NORMAL, HARD].map(type => ({
        key: type,
        title: Achievement.typeString(type),
        content: (
          <ScrollView tabIndex={0} contentContainerStyle={[styles.list, swipeable]}>
            {contentOf(type)}
          </ScrollView>
        ),
      }))}
    >
      {egg.isShown && easterEggItem && <EasterEgg item={easterEggItem} taps={egg.taps} onEnd={endEgg} />}
    </TabbedListDialog>
  )
}

/**
 * The overlay lets touches through to the list below it, which is why `tapHeadhunter` itself has
 * to check for a running round.
 */
const useStyles = themedStyles(({look}) => ({
  list: {flexGrow: 1, gap: 12, paddingVertical: 4},
  row: {flexDirection: 'row', alignItems: 'center', gap: 14},
  words: {flex: 1, gap: 2},
  overlay: {
    position: 'absolute',
    inset: 0,
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  egg: {
    width: 240,
    height: 220,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    borderRadius: 30,
    borderWidth: 5,
    borderColor: colors.gold,
    backgroundColor: look.well,
  },
  eggItem: {width: 150, height: 120},
}))
