/** What several of the quest dialogs are built from. */
import type {ReactNode} from 'react'
import {View, type StyleProp, type ViewStyle} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {ClanQuest, ClanQuestParticipant} from '~/clans/records/quests'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import {OwnedSticker, PreviewEye} from '~/shop/offers/pictureMarks'
import {MainButton, type MainButtonProps} from '~/ui/buttons/MainButton'
import {Place} from '~/ui/indicators/Place'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {useIsLargeWindow} from '~/ui/layout/window'
import {PromotionImage} from '~/ui/pictures/PromotionImage'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * The card clips its content, so a picture follows the rounded corners. Buttons start at the width
 * of their text and grow to share what is left of their row.
 */
const useStyles = themedStyles(({look}) => ({
  card: {borderRadius: 16, overflow: 'hidden', backgroundColor: look.well},
  buttons: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8},
  button: {flexGrow: 1, flexBasis: 'auto'},
}))

/**
 * A quest that can be bought with gems is named a gem quest, even if it has a gold price as well.
 */
export const questKindText = (quest: ClanQuest) =>
  quest.isPurchasableWithGems ? strings.clan_quest_for_gems : strings.clan_quest_for_gold
/**
 * Number and unit are joined without a space, so a wanted space has to be part of the unit's
 * string.
 */
export const xpText = (xp: number) => `${numberText(xp)}${strings.xp_unit}`

/**
 * Asks for the high resolution picture in a large window.
 */
export function QuestPicture({quest}: {quest: ClanQuest}) {
  const isLarge = useIsLargeWindow()
  return <PromotionImage imageName={quest.imgName} imagePrimaryColor={quest.imagePrimaryColor} forceHighRes={isLarge} />
}

/** The rounded frame of a quest's picture and of what stands below it. */
export function QuestCard({children, style}: {children: ReactNode; style?: StyleProp<ViewStyle>}) {
  // The caller's style comes last and wins over the card's own.
  return <View style={[useStyles().card, style]}>{children}</View>
}

/** Lies over a quest's picture: the eye that tries its outfit on, and a sticker when all of that is owned. */
export function OutfitMarks({quest}: {quest: ClanQuest}) {
  const dispatch = useDispatch()
  const owned = useQuery(ownedAvatarItemIds)
  // Rewards without an outfit item drop out: items a, none and b give a and b. The eye then tries
  // these on together.
  const avatarItemIds = quest.rewards.flatMap(reward => reward.avatarItemId ?? [])
  return (
    <>
      {quest.isOwned(id => owned.has(id)) && <OwnedSticker />}
      <PreviewEye onPress={() => dispatch(setPreviewAndNavigateToInventory({avatarItemIds}))} />
    </>
  )
}

/** Wraps, where the frame's own buttons would stand in a column that leaves a phone no room for the quest. */
export function ButtonRow({children}: {children: ReactNode}) {
  // Meant to hold RowButtons, whose growing fills each wrapped row.
  return <View style={useStyles().buttons}>{children}</View>
}
/**
 * The style stands after the spread props and replaces one given by the caller, while medium
 * stands before them and can be overridden.
 */
export function RowButton(props: MainButtonProps) {
  return <MainButton medium {...props} style={useStyles().button} />
}

interface RankedRowProps {
  /** From 1. */
  place: number
  /**
   * Finds the member in the own clan and tells whether the row is the player's own.
   */
  playerId: string
  username: string
  /**
   * Ready text, unit included, so that the row can rank by other things than XP.
   */
  score: string
}
/**
 * Name and score come from the caller, so the row stays readable for someone who is no longer a
 * member. Such a row lacks the profile icon and says that the player has left.
 */
export function RankedRow({place, playerId, username, score}: RankedRowProps) {
  const member = useQuery(state => KEY_OWN_CLAN(state)?.member(playerId))
  const isSelf = useQuery(ownPlayerId) === playerId
  return (
    <PlayerRow
      player={{id: playerId, username, profileIconInfo: member?.profileIconInfo}}
      subtitle={member ? undefined : strings.quest_heroes_left_clan}
      isHighlighted={isSelf}
      left={<Place place={place} />}
      right={<ThemedText variant="caption">{score}</ThemedText>}
    />
  )
}

/**
 * Does not sort. The place is the position in the list plus 1, so the participants have to arrive
 * in ranking order.
 */
export const ParticipantRanking = ({participants}: {participants: readonly ClanQuestParticipant[]}) =>
  participants.map(({playerId, username, xp}, at) => (
    <RankedRow key={playerId} place={at + 1} playerId={playerId} username={username} score={xpText(xp)} />
  ))
