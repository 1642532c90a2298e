/*
 * Draws the dealer's own pieces and those for players who receive a deal or a bullet. The dealer
 * arms the offer on the bar and picks a seat, and the partner then shows in the night text and as
 * an icon by day. On the receiving side the bar button opens the dialog by its id, and the dialog
 * answers through answerDeal, which clears the deal and so takes the button away. A bullet brings
 * a second button, with seats to shoot at while that ability is active.
 */
import {StyleSheet} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_PUMPKIN_DEALER_DEAL_REQUEST} from '~/game/dialogIds'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Announcement} from '~/game/roles/kit/Announcement'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import * as deal from '~/game/roles/pumpkinDealer/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

const PumpkinDealerControlBarItem = () => (
  <AbilityButton ability={deal.offer} image="pumpkin_dealer_deal" label={strings.role_pumpkin_dealer_deal} />
)

const PumpkinDealerSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets
    ability={deal.offer}
    playerId={playerId}
    image="pumpkin_dealer_deal"
    label={strings.role_pumpkin_dealer_seat_offer}
  />
)

/**
 * The query behind the icon looks at the stored partner, so it marks whom the dealer chose and
 * says nothing about the answer.
 */
const PumpkinDealerSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon playerId={playerId} on={deal.playerHasDealToday} imgSrc="pumpkin_dealer_deal" />
)

const PumpkinDealerNightControlView = () => (
  <ChoiceText
    target={deal.partner.targetId}
    invites={strings.role_pumpkin_dealer_night_view}
    tells={strings.role_pumpkin_dealer_night_view_chosen}
  />
)

const PumpkinDealerPlayerOwnsDealBarItem = () => (
  <AbilityButton ability={deal.dealButton} image="pumpkin_dealer_deal" label={strings.role_pumpkin_dealer_deal_title} />
)

function PumpkinDealerDealRequestModal() {
  const dispatch = useDispatch()
  // The same query that enables the bar button, read live: if the day ends while the dialog is
  // open, the answers vanish and the text changes to say the deal is over.
  const canAnswer = useQuery(deal.dealButton.isEnabled)
  // Either the props for both answers or false. Spreading false into the dialog adds nothing, so a
  // deal that is over leaves just the cancel button.
  const answers = canAnswer && {
    positiveBtnText: strings.friends_accept,
    // Both answers go through answerDeal, which checks the condition once more, so a tap that
    // comes too late sends nothing.
    handlePositive: () => dispatch(deal.answerDeal('accept')),
    buttons: [{title: strings.friends_decline, onPress: () => dispatch(deal.answerDeal('decline'))}],
  }
  return (
    <Dialog title={strings.role_pumpkin_dealer_deal_title} negativeBtnText={strings.common_cancel} {...answers}>
      <Picture name="pumpkin_dealer_deal" size={88} style={styles.picture} />
      <ThemedText style={styles.offer}>
        {canAnswer ? strings.role_chat_pumpkin_dealer_sent_you_deal : strings.role_pumpkin_dealer_deal_over}
      </ThemedText>
      {canAnswer && (
        <ThemedText style={styles.terms}>{strings.role_pumpkin_dealer_deal_accepting_description}</ThemedText>
      )}
    </Dialog>
  )
}

/**
 * Has the gunner's bullet as its image, but runs the `shoot` ability of this role with its own
 * messages to the server.
 */
const PumpkinDealerPlayerOwnsBulletBarItem = () => (
  <AbilityButton ability={deal.shoot} image="gunner_bullet" label={strings.role_pumpkin_dealer_bullet} />
)

const PumpkinDealerPlayerOwnsBulletSeatOverlay = ({playerId}: SeatPieceProps) => (
  <SeatTargets ability={deal.shoot} playerId={playerId} image="gunner_bullet" label={strings.role_seat_shoot} />
)

/**
 * Follows the counter that a received deal and a made deal both raise, so either one shows the
 * same picture.
 */
const PumpkinDealerOverlay = () => (
  <Announcement when={deal.dealAnimations.count} imgSrc="pumpkin_dealer_deal" size="50%" />
)

const styles = StyleSheet.create({
  picture: {alignSelf: 'center', marginBottom: 8},
  offer: {textAlign: 'center'},
  terms: {textAlign: 'center', marginTop: 8, fontSize: 14, fontStyle: 'italic'},
})

/**
 * What stands under `everybody` does not depend on holding this role, so each piece but the
 * overlay has a `while` query to limit it. The deal button stays for as long as hasDealToday
 * holds, even when it is disabled because the day is not open or the player is dead. The bullet's
 * button follows ownership, but its seat overlay waits until shooting is active, so owning a
 * bullet does not by itself put targets on the seats.
 */
export const pumpkinDealer: RoleViews = {
  controlItem: PumpkinDealerControlBarItem,
  seatOverlay: PumpkinDealerSeat,
  seatIcon: PumpkinDealerSeatIcon,
  nightText: PumpkinDealerNightControlView,
  dialogs: {[MODAL_PUMPKIN_DEALER_DEAL_REQUEST]: PumpkinDealerDealRequestModal},
  everybody: {
    PumpkinDealerOverlay,
    PumpkinDealerPlayerOwnsDealBarItem: {Piece: PumpkinDealerPlayerOwnsDealBarItem, while: deal.hasDealToday},
    PumpkinDealerPlayerOwnsBulletBarItem: {Piece: PumpkinDealerPlayerOwnsBulletBarItem, while: deal.bullet.KEY_OWNS},
    PumpkinDealerPlayerOwnsBulletSeatOverlay: {
      Piece: PumpkinDealerPlayerOwnsBulletSeatOverlay,
      while: deal.shoot.isActive,
    },
  },
}
