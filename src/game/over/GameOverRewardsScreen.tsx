/** Where a game ends for a player: what it has brought, the village's talk, and the next game. */
import {useEffect, useRef, useState} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_GAME_OVER_REWARDS} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useBackButton} from '~/base/useIsInFront'
import {GameChatLines} from '~/game/chat/GameChatLines'
import {cancelRosePick, KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID} from '~/game/state/roses'
import {GameOverBanner} from '~/game/over/GameOverBanner'
import {GameOverChat} from '~/game/over/GameOverChat'
import {selfHasWon} from '~/game/over/offers'
import {goHome} from '~/game/over/operations'
import {MissingAward} from '~/game/over/rewards/MissingAward'
import {Revealed} from '~/game/over/rewards/Revealed'
import {Rewards} from '~/game/over/rewards/Rewards'
import {RewardButtons} from '~/game/over/rewards/RewardButtons'
import {Ground, pill, Stage, TERRACE_COLOR} from '~/game/over/Stage'
import {PlayerList} from '~/game/screen/playerList/PlayerList'
import {publicChatFiltered} from '~/game/state/queries/chat'
import {KEY_GAME_FINISHED_AWARD, KEY_GAME_RESULT} from '~/game/state/results'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {introWasVisited} from '~/intros/state'
import {setting} from '~/settings/state'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Foreground} from '~/ui/dialog/Foreground'
import {Icon} from '~/ui/pictures/Icon'
import {DrawerLayout, SafeAreaView, type DrawerHandle} from '~/ui/layout/layout'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {useInsets} from '~/ui/layout/safeArea'
import {fill} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'
import {ThemedStatusBar} from '~/ui/layout/ThemedStatusBar'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'

/**
 * Picks one of two layouts by window size and wraps it in the drawer with the player list. The
 * drawer belongs to this component, so the layouts only get a callback that opens it. Crossing the
 * size limit swaps one component type for another, and React then discards local state such as
 * Small's open chat.
 */
export function GameOverRewardsScreen() {
  const dispatch = useDispatch()
  // The drawer is driven through this handle, not by a prop, so each open or close is a single
  // call. The optional chaining covers the time before it is mounted.
  const drawer = useRef<DrawerHandle>(null)
  const isLarge = useIsLargeWindow()
  const isChoosing = useQuery(state => KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID(state) !== undefined)
  // Without a result no layout is mounted, so nothing below has to cope with a missing game. The
  // bare Stage then shows the sky that skyOf gives for undefined.
  const hasGame = useQuery(state => !!KEY_GAME_RESULT(state))
  // Holds isChoosing as of the last run of the effect. As a ref it changes without a render, and
  // onDrawerClose reads the value current at that moment.
  const wasChoosing = useRef(false)
  // The game and the honor lie beneath, but there is no way back into them.
  useBackButton(() => dispatch(goHome()))
  // Roses are given to somebody on the list.
  useEffect(() => {
    // The else branch needs the previous value: at first mount without a pick both are false, and
    // the drawer is left alone. It closes only when a pick that was seen here has ended.
    if (isChoosing) drawer.current?.openDrawer()
    else if (wasChoosing.current) drawer.current?.closeDrawer()
    // Must come after the branches above, which compare with the old value. Once it is false, a
    // later close event no longer counts as giving up the pick.
    wasChoosing.current = isChoosing
  }, [isChoosing])
  const open = () => drawer.current?.openDrawer()
  const Layout = isLarge ? Large : Small
  return (
    <ThemeProvider isDark>
      <View style={styles.all} testID={SCREEN_GAME_OVER_REWARDS}>
        <ThemedStatusBar />
        <DrawerLayout
          ref={drawer}
          drawerWidth={300}
          drawerLockMode={isLarge ? 'locked-closed' : 'unlocked'}
          onDrawerClose={() => {
            // Closing the drawer while a pick is pending abandons that pick. If the pick ended
            // first, the effect has already reset the ref and nothing is cancelled.
            if (wasChoosing.current) dispatch(cancelRosePick())
          }}
          renderNavigationView={() => <PlayerList handleHidePlayerList={() => drawer.current?.closeDrawer()} />}
        >
          {/* The next screen is on its way when the game is gone. */}
          {hasGame ? <Layout openPlayers={open} /> : <Stage style={styles.all} />}
        </DrawerLayout>
      </View>
    </ThemeProvider>
  )
}

interface LayoutProps {
  readonly openPlayers: () => void
}
/**
 * One query decides both the look and the word, so the two cannot disagree. The height is left to
 * the caller, because each layout has a different amount of room.
 */
function Banner({height}: {readonly height: number}) {
  const hasWon = useQuery(selfHasWon)
  return (
    <Motion name="fadeInDown" duration={500} delay={250}>
      <GameOverBanner height={height} victory={hasWon} text={hasWon ? strings.common_victory : strings.common_defeat} />
    </Motion>
  )
}

/**
 * Serves windows that are not large, in two arrangements. A low window is a row with the rewards
 * beside a side column; otherwise everything is stacked and ends in the terrace. The chat has no
 * room of its own here, so a preview stands in the footer and the full chat is laid over the stage
 * on demand.
 */
function Small({openPlayers}: LayoutProps) {
  const dispatch = useDispatch()
  const {top, right, bottom, left} = useInsets()
  const {width, height} = useWindowDimensions()
  const isLow = useIsLowWindow()
  const award = useQuery(KEY_GAME_FINISHED_AWARD)
  const [isChatOpen, setIsChatOpen] = useState(false)
  // Used for opening and for closing, so either marks the hint as visited. The result of the
  // dispatch is not awaited; the chat opens at once.
  const openChat = (isOpen: boolean) => {
    void dispatch(markVisited(introIds.GAME_OVER_FULL_SCREEN_CHAT_HINT))
    setIsChatOpen(isOpen)
  }
  // A function instead of an element, because whoever draws it decides when the chat is revealed.
  // The buttons do not depend on that flag. In a window that is not low the preview gets 13
  // percent of the height but at least 64: 104 for a height of 800, and 64 where 480 would give
  // 62.4.
  const chatAndButtons = (isRevealed: boolean) => (
    <>
      <Revealed isOn={isRevealed} style={isLow ? styles.all : {height: Math.max(64, height * 0.13)}}>
        <ChatPreview onPress={() => openChat(true)} />
      </Revealed>
      <RewardButtons />
    </>
  )
  // Handed to Rewards as a function so that Rewards can supply the flag; without an award it is
  // called directly with true. The side column touches the top, right and bottom edges of the
  // window and therefore adds those three insets itself, while the terrace touches only the bottom
  // in this respect.
  const footer = (isRevealed: boolean) =>
    isLow ? (
      <View style={[styles.side, {paddingTop: top + 12, paddingRight: right + 12, paddingBottom: bottom + 10}]}>
        <Banner height={64} />
        {chatAndButtons(isRevealed)}
      </View>
    ) : (
      <Ground villageWidth={width} style={[styles.terrace, {paddingBottom: bottom + 10}]}>
        {chatAndButtons(isRevealed)}
      </Ground>
    )
  // In a low window the village spans what the side column leaves. With a width of 800 and a left
  // inset of 40 that is 40 + 760 * 0.58 = 480.8, and the column's 42 percent of 760 fills the
  // remaining 319.2. Otherwise the banner takes the smallest of three limits: a window of 390 by
  // 844 gives 120, 84.8 and 84.4, rounded to 84. The open chat is a sibling of the stage, which
  // stays mounted beneath and keeps its state.
  return (
    <>
      <Stage style={[styles.all, isLow ? [styles.row, {paddingLeft: left}] : {paddingTop: top + 12}]}>
        {isLow && (
          // It begins under the notch and ends at the side column.
          <View style={[styles.lowVillage, {width: left + (width - left) * (1 - SIDE)}]}>
            <Ground villageWidth={width * 0.5} />
          </View>
        )}
        {!isLow && <Banner height={Math.round(Math.min(120, width / 4.6, height * 0.1))} />}
        {award ? (
          <Rewards award={award} chat={footer} />
        ) : (
          <>
            <MissingAward />
            {footer(true)}
          </>
        )}
      </Stage>
      {isChatOpen && (
        <Foreground passive onBack={() => openChat(false)} aria-label={strings.chat_label} style={styles.over}>
          <GameOverChat handleCloseChat={() => openChat(false)} handleOpenDrawer={openPlayers} />
        </Foreground>
      )}
    </>
  )
}

/** What the village says. A tap opens the chat to write in; the first time a hint says so. */
function ChatPreview({onPress}: {readonly onPress: () => void}) {
  const chats = useQuery(publicChatFiltered)
  // useState keeps only the value of the first render, although the query runs in each one.
  // Marking the hint as visited therefore does not pull it away while this preview is mounted; the
  // next mount sees the change.
  const [knowsHint] = useState(useQuery(introWasVisited(introIds.GAME_OVER_FULL_SCREEN_CHAT_HINT)))
  return (
    <View style={styles.chat}>
      <Touchable onPress={onPress} role="presentation" tabIndex={-1} activeOpacity={1} style={styles.all}>
        <GameChatLines chats={chats} isFixed />
      </Touchable>
      {!knowsHint && (
        <Motion name="appearBriefly" duration={4000} delay={4000} style={styles.hint}>
          <View style={[pill, styles.label]}>
            <Icon name="fingerprint" size={22} color="white" />
            <ThemedText variant="heading" style={styles.white}>
              {strings.game_over_chat_hint}
            </ThemedText>
          </View>
        </Motion>
      )}
      {/* For keyboards and screen readers: touches go to the lines, which scroll. */}
      <Touchable
        testID="game-over-chat-preview"
        onPress={onPress}
        accessibilityLabel={strings.chat_open}
        style={styles.opener}
      />
    </View>
  )
}

/**
 * Shows chat and rewards side by side. As the chat is in view all the time, Rewards gets no
 * footer, and there is neither a preview nor an open state as in Small.
 */
function Large({openPlayers}: LayoutProps) {
  const award = useQuery(KEY_GAME_FINISHED_AWARD)
  // The setting may be undefined, which counts as the normal order. When it is on, row-reverse
  // swaps the two cards without changing their order in the tree.
  const isInverse = useQuery(setting('webInverseLayout')) ?? false
  return (
    <View style={styles.all}>
      <BackgroundTile />
      <SafeAreaView style={styles.all}>
        <View style={[styles.cards, isInverse && styles.inverse]}>
          <View style={[styles.chatCard, styles.rounded]}>
            <GameOverChat handleOpenDrawer={openPlayers} />
          </View>
          <Stage style={[styles.rewardsCard, styles.rounded]}>
            <Banner height={112} />
            {award ? <Rewards award={award} /> : <MissingAward />}
            <Ground villageWidth={780}>
              <RewardButtons />
            </Ground>
          </Stage>
        </View>
      </SafeAreaView>
    </View>
  )
}

/** The share of a low window that the banner, the chat and the buttons have. */
const SIDE = 0.42
/**
 * Has to stay below SIDE, which is read while the module loads: 0.42 becomes the width '42%'. The
 * repeated minHeight of 0 lets flex children shrink below the height of their content, so long
 * lists do not push the buttons out. The hint rests at opacity 0, so it does not cover the lines
 * during its delay of 4000 ms.
 */
const styles = StyleSheet.create({
  all: {flex: 1, minHeight: 0},
  over: {...fill, zIndex: 10},
  row: {flexDirection: 'row'},
  side: {width: `${SIDE * 100}%`, gap: 6, padding: 12, backgroundColor: TERRACE_COLOR},
  lowVillage: {position: 'absolute', bottom: 0, start: 0, zIndex: -1},
  terrace: {paddingTop: 8},
  chat: {flex: 1, minHeight: 0, borderRadius: 16, overflow: 'hidden', backgroundColor: '#2b2f68'},
  opener: {...fill, borderRadius: 16, outlineOffset: -3, pointerEvents: 'none'},
  hint: {
    ...fill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#0f113099',
    opacity: 0,
    pointerEvents: 'none',
  },
  label: {flexDirection: 'row', alignItems: 'center', gap: 10, backgroundColor: '#0f1130'},
  white: {color: 'white'},
  cards: {flex: 1, minHeight: 0, flexDirection: 'row', justifyContent: 'center', gap: 20, padding: 20},
  inverse: {flexDirection: 'row-reverse'},
  rounded: {borderRadius: 22, overflow: 'hidden'},
  chatCard: {flex: 2, maxWidth: 466},
  rewardsCard: {flex: 3, maxWidth: 800, paddingTop: 20},
})
