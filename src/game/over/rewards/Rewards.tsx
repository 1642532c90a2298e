/*
 * Shows the rewards of a game in one card, piece by piece. piecesOf lists what the award holds,
 * useReveal tells which pieces have had their turn, and the same names then decide what is drawn,
 * when its counter starts and whether a divider follows. As pieces appear, the list scrolls down
 * to them. Above the card stands the player's figure if the measured heights leave room, and the
 * chat comes below, outside the scrolling list.
 */
import {useEffect, useRef, useState, type ReactNode} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {config} from '~/base/config'
import {showRewardPreviewModal, type RewardPreview} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {lookUp, type ById} from '~/core/records/byId'
import {avatarItemsById} from '~/core/state/catalogue'
import {KEY_PLAYER, ownPlayerAvatar} from '~/core/state/ownPlayer'
import {goToChests} from '~/game/over/operations'
import {selfHasWon} from '~/game/over/offers'
import {GameOverWarnings} from '~/game/over/rewards/GameOverWarnings'
import {HonorReward} from '~/game/over/rewards/HonorReward'
import {InventoryRewards} from '~/game/over/rewards/InventoryRewards'
import {Revealed} from '~/game/over/rewards/Revealed'
import {SkillReward} from '~/game/over/rewards/SkillReward'
import {useReveal, type Piece} from '~/game/over/rewards/useReveal'
import {XpReward} from '~/game/over/rewards/XpReward'
import type {GameFinishedAward} from '~/game/records/results'
import {KEY_AWARDED_HONOR, KEY_PLAYER_HONOR_COUNT} from '~/game/state/results'
import {AvatarImage} from '~/inventory/components/AvatarImage'
import type {Avatar} from '~/inventory/records/avatar'
import type {AvatarItem} from '~/inventory/records/avatarItem'
import {ScrollView, type ScrollViewHandle} from '~/ui/layout/layout'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** Rows that have a turn of their own. */
const ROWS = 6
/**
 * Either is enough: honor from this game or a count of awards. A missing count is taken as 0.
 */
const hasHonor: Query<boolean> = state => KEY_AWARDED_HONOR(state) > 0 || (KEY_PLAYER_HONOR_COUNT(state) ?? 0) > 0

/** -1 stands for no change, too. */
const hasSkill = ({skillChange}: GameFinishedAward) => !!skillChange && skillChange !== -1

/**
 * The order here is the order of appearance and must match the order in the card. An award with
 * experience, two rows of items and a chat gives xp, items, items-0, items-1, chat. With 8 rows
 * the names end at items-5; the last two rows have no turn and are seen together with the items
 * block.
 */
function piecesOf(award: GameFinishedAward, honor: boolean, chat: boolean): Piece[] {
  const rows = award.getSortedInventoryRewards().length
  return [
    ...((award.awardedTotalXp ?? 0) > 0 ? ['xp' as const] : []),
    ...(hasSkill(award) ? ['skill' as const] : []),
    ...(rows
      ? ['items' as const, ...Array.from({length: Math.min(rows, ROWS)}, (_, row) => `items-${row}` as const)]
      : []),
    ...(honor ? ['honor' as const] : []),
    ...(chat ? ['chat' as const] : []),
  ]
}

/** Chests are opened where chests are opened; anything else can be looked at here. */
const lookAt =
  (reward: RewardPreview): Operation<unknown> =>
  dispatch =>
    reward.type === 'LOOT_BOX' || reward.type === 'CARD_LOOT_BOX'
      ? dispatch(goToChests())
      : dispatch(showRewardPreviewModal(reward))

/** Nobody laughs at their own defeat. */
function withSadFace(avatar: Avatar | undefined, items: ById<AvatarItem> | undefined) {
  // Both parts must be found and the avatar needs its body paint, or it is returned unchanged.
  // That also covers a catalogue that is still undefined.
  const eyes = lookUp(items, config.avatarItemIds.worriedEyes)?.avatarLargeImage
  const mouth = lookUp(items, config.avatarItemIds.sadMouth)?.avatarLargeImage
  if (!eyes || !mouth || !avatar?.bodyPaint) return avatar
  // The server's drawing of the whole figure has the usual face.
  return avatar.copy({eyes, eyes2: undefined, mouth, mouth2: undefined, renderedAvatarImage: undefined})
}

interface RewardsProps {
  readonly award: GameFinishedAward
  /** Comes in last, below the rewards. */
  readonly chat?: (isRevealed: boolean) => ReactNode
}
export function Rewards({award, chat}: RewardsProps) {
  const dispatch = useDispatch()
  const themed = useStyles()
  const player = useQuery(KEY_PLAYER)
  const avatar = useQuery(ownPlayerAvatar)
  const hasWon = useQuery(selfHasWon)
  const items = useQuery(avatarItemsById)
  const {height} = useWindowDimensions()
  // Height of the scrolling area, which does not depend on what is in it. At 0, before the first
  // layout, no figure fits.
  const [room, setRoom] = useState(0)
  // Infinity until the card is measured, so the figure does not show up first and vanish again.
  // The card's height leaves the figure out, so drawing the figure cannot undo the decision.
  const [cardHeight, setCardHeight] = useState(Infinity)
  // A window of 800 gives a figure of 152; with 600 of room the card may then be up to 448 high.
  // The cap of 260 is reached at a window height of about 1370.
  const figure = Math.min(260, height * 0.19)
  // Where the list scrolls, the figure would lose its head at the upper edge.
  const hasFigure = height >= 700 && figure + cardHeight <= room
  // Used both for the pieces and for drawing, so the honor block never lacks its turn.
  const honor = useQuery(hasHonor)
  const pieces = piecesOf(award, honor, !!chat)
  const shown = useReveal(pieces)
  // Rows belong to the items block and the chat lies outside the card, so neither counts as
  // following. In xp, items, items-0, chat the items are last and go without a divider, while xp
  // keeps its own.
  const isLast = (piece: Piece) =>
    !pieces.slice(pieces.indexOf(piece) + 1).some(next => !next.startsWith('items-') && next !== 'chat')
  const handleRewardPressed = (reward: RewardPreview) => dispatch(lookAt(reward))
  const common = {gameFinishedAward: award, handleRewardPressed}
  // Each piece starts counting when its turn comes, not when it is mounted: it is mounted unseen
  // from the start.
  const draw = (piece: Piece) => ({...common, animateCounter: shown.has(piece), hideDivider: isLast(piece)})
  const list = useRef<ScrollViewHandle>(null)
  // The last shown piece by the order of `pieces`. It changes as pieces are revealed, and each
  // change runs the effect below once.
  const latest = pieces.findLast(piece => shown.has(piece))
  // The later ones may lie below the edge.
  useEffect(() => {
    // Experience stands at the top and the chat outside this list, so neither needs scrolling.
    if (latest && latest !== 'xp' && latest !== 'chat') list.current?.scrollToEnd()
  }, [latest])
  // A chat alone is no reward: the card then says that there are none.
  const isEmpty = !pieces.some(piece => piece !== 'chat')
  // Experience and skill also need the player and stay out until it is known. The chat is called
  // before its turn too, with false, so it can prepare or keep its place.
  return (
    <>
      <View style={styles.scroll} onLayout={({nativeEvent: {layout}}) => setRoom(layout.height)}>
        <ScrollView ref={list} contentContainerStyle={styles.rewards}>
          {hasFigure && (
            <AvatarImage
              avatar={hasWon ? avatar : withSadFace(avatar, items)}
              width={figure * 0.9}
              height={figure}
              containerStyle={styles.figure}
            />
          )}
          <View style={[styles.card, themed.card]} onLayout={({nativeEvent: {layout}}) => setCardHeight(layout.height)}>
            {isEmpty && (
              <ThemedText secondary style={styles.none}>
                {strings.no_rewards}
              </ThemedText>
            )}
            {pieces.includes('xp') && player && (
              <Revealed isOn={shown.has('xp')}>
                <XpReward {...draw('xp')} player={player} />
              </Revealed>
            )}
            {pieces.includes('skill') && player && (
              <Revealed isOn={shown.has('skill')}>
                <SkillReward {...draw('skill')} player={player} />
              </Revealed>
            )}
            {pieces.includes('items') && (
              <Revealed isOn={shown.has('items')}>
                <InventoryRewards {...draw('items')} isRevealed={row => row >= ROWS || shown.has(`items-${row}`)} />
              </Revealed>
            )}
            {honor && (
              <Revealed isOn={shown.has('honor')}>
                <HonorReward {...draw('honor')} />
              </Revealed>
            )}
            <GameOverWarnings gameFinishedAward={award} />
          </View>
          <View style={{flexGrow: 1, maxHeight: hasFigure ? figure * 0.6 : 0}} />
        </ScrollView>
      </View>
      {chat?.(shown.has('chat'))}
    </>
  )
}
const styles = StyleSheet.create({
  scroll: {flex: 2, minHeight: 0},
  rewards: {flexGrow: 1, justifyContent: 'center', paddingHorizontal: 12, paddingTop: 4, paddingBottom: 10},
  figure: {alignSelf: 'center', marginTop: -16},
  card: {borderRadius: 20, padding: 16, gap: 12, width: '100%', maxWidth: 560, alignSelf: 'center'},
  none: {textAlign: 'center', fontStyle: 'italic', paddingVertical: 12},
})
const useStyles = themedStyles(({look}) => ({
  card: {backgroundColor: look.card, borderWidth: 2, borderColor: '#cf9f55', boxShadow: `0px 4px 0px ${look.cardEdge}`},
}))
