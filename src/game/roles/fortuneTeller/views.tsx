/*
 * Draws the giver's and the holders' side of the cards. The giver has a button, seat targets, an
 * icon on seats with an unplayed card and a night text. A holder's button opens the pick dialog
 * registered here, and once the card is played, a tilted card with the shown role can appear on
 * that seat. The everybody entries make the last two independent of the viewer's role.
 */
import {StyleSheet} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {MODAL_FORTUNE_TELLER_PICK_ROLE} from '~/game/dialogIds'
import {showHintModal} from '~/game/operations/hints'
import {FortuneTellerPickRoleModal} from '~/game/roles/fortuneTeller/PickRoleModal'
import {card, cardButton, giveCard, holdsUnplayedCard, roleShownByCard} from '~/game/roles/fortuneTeller/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {fromNight} from '~/game/roles/kit/gates'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {seats} from '~/game/board/seats'
import {TouchableIcon} from '~/game/board/icons/TouchableIcon'
import {isSelf} from '~/game/state/queries/people'
import {introIds, roleHintIds} from '~/intros/ids'
import {Picture} from '~/ui/pictures/Picture'

const FortuneTellerControlBarItem = () => (
  <AbilityButton
    ability={giveCard}
    image="fortune_teller_give_card"
    label={strings.fortune_teller_use_card}
    caption={strings.fortune_teller_card_caption}
    introId={introIds.FORTUNE_TELLER_CARDS}
  />
)

const FortuneTellerSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets
    ability={giveCard}
    playerId={playerId}
    image="fortune_teller_give_card"
    label={strings.fortune_teller_seat_give}
  />
)

/**
 * Shows where the giver's cards still lie; the icon leaves as soon as holdsUnplayedCard fails, by
 * the card being played or the holder dying.
 */
const FortuneTellerSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={holdsUnplayedCard}
    imgSrc="fortune_teller_give_card"
    hintTitle={strings.fortune_teller_use_card}
    hintMsg={strings.fortune_teller_gave_card_info}
    gameGridHintId={roleHintIds.FORTUNE_TELLER_GAVE_CARD_HINT}
  />
)

function FortuneTellerNightControlView() {
  const hasBegun = useQuery(fromNight(2))
  // uses is optional on an ability, hence the optional call. A count of 0 and a missing count both
  // become false.
  const hasCards = useQuery(state => !!giveCard.uses?.(state))
  // The first night has its own text and is tested before the cards, since both cards are still
  // there but cannot be given.
  if (!hasBegun) return strings.role_night_no_action_night_one
  return hasCards ? <Invitation invites={strings.fortune_teller_night_info} /> : strings.role_night_no_action
}

const FortuneTellerPlayerOwnsCardBarItem = () => (
  <AbilityButton
    ability={cardButton}
    image="fortune_teller_use_card"
    label={strings.fortune_teller_play_card}
    caption={strings.fortune_teller_card_caption}
  />
)

/** On other seats only where the card tells more than the seat already does. */
const showsCardRole =
  (index: number): Query<boolean> =>
  state => {
    // The assertion means that callers must pass an index that exists in seats.
    const seat = seats[index]!
    // A seat can be without a player, in which case no role is looked up and the icon stays away.
    const playerId = seat.playerId(state)
    const role = playerId === undefined ? undefined : roleShownByCard(playerId)(state)
    // The own seat shows every played card, because the player already knows the role but not
    // necessarily what the others were shown. Elsewhere the card must differ from the role on the
    // seat: a card saying seer on a seat already shown as seer adds nothing, while on a seat with
    // no known role it appears.
    return !!role && (seat.isSelf(state) || role !== seat.playerRole(state))
  }

function FortuneTellerRevealedRoleSeatIcon({playerId}: SeatPieceProps) {
  const dispatch = useDispatch()
  const role = useQuery(roleShownByCard(playerId))
  const isOwnSeat = useQuery(isSelf(playerId))
  // Comes after the hooks, so their order stays the same whether or not a card was played.
  if (!role) return null
  // The own seat names the role in the sentence; for others the sentence speaks of this player,
  // and the role is told by the picture.
  const msg = isOwnSeat
    ? strings.formatString(strings.fortune_teller_card_used_self, role.name)
    : strings.formatString(strings.fortune_teller_card_used_chat_message, strings.common_this_player_upper)
  return (
    <TouchableIcon
      label={labelled(strings.common_revealed, role.name)}
      onPress={() => dispatch(showHintModal(strings.common_revealed, msg, role.pngIconFilledSmallSource))}
    >
      <Picture name="fortune_teller_use_card" style={styles.card} />
      <GameRoleIconImage role={role} small style={styles.role} />
    </TouchableIcon>
  )
}

/**
 * The card fills the icon and the role lies over its lower right part at 85%, so the edge of the
 * tilted card stays visible.
 */
const styles = StyleSheet.create({
  card: {width: '100%', height: '100%', transform: [{rotate: '-20deg'}]},
  role: {position: 'absolute', right: 0, bottom: 0, width: '85%', height: '85%'},
})

/**
 * The card button follows ownership, so it remains after the card was played. The revealed icon
 * uses on instead of while, as its condition is asked for each seat index.
 */
export const fortuneTeller: RoleViews = {
  controlItem: FortuneTellerControlBarItem,
  seatOverlay: FortuneTellerSeat,
  seatIcon: FortuneTellerSeatIcon,
  nightText: FortuneTellerNightControlView,
  dialogs: {[MODAL_FORTUNE_TELLER_PICK_ROLE]: FortuneTellerPickRoleModal},
  everybody: {
    FortuneTellerPlayerOwnsCardBarItem: {Piece: FortuneTellerPlayerOwnsCardBarItem, while: card.KEY_OWNS},
    FortuneTellerRevealedCardIcon: {Piece: FortuneTellerRevealedRoleSeatIcon, on: showsCardRole},
  },
}
