/** A gift for one player or for the whole table. */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {RosePackage} from '~/core/records/roses'
import {rosePackagesById} from '~/core/state/catalogue'
import {ownLevel} from '~/core/state/ownPlayer'
import {ClaimRoses} from '~/game/controls/roses/ClaimRoses'
import {buyGold} from '~/shop/purchase/operations'
import {
  claimRoses,
  initiateRoseTrade,
  sendRosesToAll,
  goldForRoses,
  loadGamePrice,
} from '~/game/controls/roses/operations'
import {RoseHistory} from '~/game/controls/roses/RoseHistory'
import {RoseReceivers} from '~/game/controls/roses/RoseReceivers'
import {RoseRow} from '~/game/controls/roses/RoseRow'
import {canTradeRoses, gifts, tooManyForBouquet, type Gift} from '~/game/controls/roses/state'
import {useTurnsTrue} from '~/game/controls/useTurnsTrue'
import {MODAL_CONSUME_ROSES} from '~/game/dialogIds'
import {sendRoseToPlayer} from '~/game/operations/roses'
import {rosePickSet} from '~/game/state/roses'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameIsOver, gameIsRunning, gameIsStarting, isDay} from '~/game/state/queries/status'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'

/**
 * The starting choice: one rose, no trade. Single roses and bouquets have separate counts, so
 * changing one leaves the other alone.
 */
const GIVE = {several: false, trades: false, single: 1, all: 1}
type Give = typeof GIVE

/**
 * Roses mounts only once the packages are there, so its state and its loading of the game price
 * start at that moment.
 */
export const ConsumeRosesModal = () => (useQuery(rosePackagesById) ? <Roses /> : null)

/** What is missing can be bought here, in the same dialog. */
function Roses() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const {isLobby = false} = useDialogData(MODAL_CONSUME_ROSES)
  const gold = useQuery(goldForRoses)
  const list = useQuery(gifts)
  const tooMany = useQuery(tooManyForBouquet)
  // While this is set, the dialog shows the purchase instead of the list. The package is wrapped
  // in an object so that each purchase has an identity of its own, even for the same package
  // twice.
  const [purchase, setPurchase] = useState<{readonly rosePackage: RosePackage}>()
  const [purchaseCount, setPurchaseCount] = useState(1)
  const [give, setGive] = useState(GIVE)
  // Used in a lobby only, where the single rose opens and closes the list of names.
  const [picksName, setPicksName] = useState(false)
  useTurnsTrue([gameIsStarting, gameIsOver], close)
  // goldForRoses holds back the price of a ranked game, so that price is asked for as soon as the
  // dialog opens. In other games the operation does nothing.
  useEffect(() => {
    void dispatch(loadGamePrice())
  }, [dispatch])
  const frame = {title: strings.common_roses, maxWidth: 460, doNotHideOnBtnTouch: true}

  // This returns early, so every hook has to stay above it; React needs the same hooks in each
  // render.
  if (purchase) {
    const {rosePackage} = purchase
    // The selector allows 1 even when the gold is short, so the price is checked again here. At a
    // cost of 100, one rose with 50 gold gets no text for buying, while the button for more gold
    // stays.
    const isAffordable = rosePackage.costInSilver * purchaseCount <= gold
    // The purchase may end when the player is buying something else already.
    const closePurchase = () => setPurchase(shown => (shown === purchase ? undefined : shown))
    return (
      <Dialog
        {...frame}
        negativeBtnText={strings.common_cancel}
        handleNegative={closePurchase}
        buttons={[{title: strings.common_purchase_gold, onPress: () => dispatch(buyGold())}]}
        positiveBtnText={isAffordable ? strings.common_buy : undefined}
        currency="gold"
        handlePositive={() => dispatch(claimRoses(rosePackage, purchaseCount, closePurchase))}
      >
        <ClaimRoses rosePackage={rosePackage} gold={gold} count={purchaseCount} onCount={setPurchaseCount} />
      </Dialog>
    )
  }

  // Also puts the ways of giving back to their defaults, so the list shown after the purchase
  // starts with single gifts and no trade.
  const buy = (rosePackage: RosePackage) => {
    setGive(GIVE)
    setPurchaseCount(1)
    setPurchase({rosePackage})
  }
  // As with the other ways to send, the dialog closes only if the message went out; after a
  // failure the choice is still there to try again.
  const trade = () => {
    if (dispatch(initiateRoseTrade(give.single))) close()
  }
  const giveToAll = (id: string) => {
    if (dispatch(sendRosesToAll(id, give.all))) close()
  }
  // Nothing is sent yet. The package and the amount wait in the store, and the dialog closes so
  // that a seat can be tapped.
  const pickSeat = (id: string) => {
    dispatch(rosePickSet({id, amount: give.single}))
    close()
  }
  // The order matters: a gift the player doesn't own leads to buying it, whatever its kind. Only
  // then do bouquets go out at once, while single roses still need a receiver.
  const select = ({rosePackage, owned, isForAll}: Gift) => {
    if (!owned) buy(rosePackage)
    else if (isForAll) giveToAll(rosePackage.id)
    // A lobby has no seats.
    else if (isLobby) setPicksName(!picksName)
    else pickSeat(rosePackage.id)
  }
  const single = list.find(({isForAll}) => !isForAll)
  // The list of names can stay open while the number owned changes, so the amount is compared
  // again. With 3 chosen and 2 owned, the purchase opens instead.
  const giveTo = (playerId: string) => {
    if (!single) return
    if (give.single > single.owned) buy(single.rosePackage)
    else if (dispatch(sendRoseToPlayer(playerId, give.single))) close()
  }
  return (
    <Dialog
      {...frame}
      negativeBtnText={give.trades ? strings.common_cancel : strings.common_close}
      handleNegative={close}
      positiveBtnText={give.trades ? strings.rose_trade_initiate : undefined}
      handlePositive={trade}
    >
      <View style={styles.body}>
        {list
          .filter(({isForAll}) => !(give.trades && isForAll))
          .map(gift => (
            <RoseRow
              key={gift.rosePackage.id}
              gift={gift}
              isBlocked={gift.isForAll && tooMany}
              disabled={give.trades}
              count={give.several && gift.owned > 0 ? (gift.isForAll ? give.all : give.single) : undefined}
              onCount={count => setGive({...give, [gift.isForAll ? 'all' : 'single']: count})}
              onPress={() => select(gift)}
              onClaim={() => buy(gift.rosePackage)}
            />
          ))}
        {picksName && <RoseReceivers onChoose={giveTo} />}
        <WaysToGive give={give} onChange={setGive} />
        <RoseHistory />
      </View>
    </Dialog>
  )
}

const ownsRoses: Query<boolean> = state => gifts(state).some(({owned}) => owned > 0)
/**
 * True while the game runs, except for a living player by day. At night, or once the player is
 * dead, it holds.
 */
const staysBetweenTwo: Query<boolean> = state => gameIsRunning(state) && (!isDay(state) || !selfIsAlive(state))

/** Several at once, or for something in return. */
function WaysToGive({give: {several, trades}, onChange}: {give: Give; onChange: (give: Give) => void}) {
  const hasLevelForSeveral = useQuery(ownLevel) >= config.minLevelForRosesMultipleSend
  // The query stands first because it is a hook: behind the other conditions, && would skip it in
  // some renders.
  const maySendSeveral = useQuery(ownsRoses) && hasLevelForSeveral && !trades
  const mayTrade = useQuery(canTradeRoses)
  const isBetweenTwo = useQuery(staysBetweenTwo)
  return (
    <>
      {maySendSeveral && (
        <ThemedCheckBox
          title={strings.common_send_multiple_roses}
          checked={several}
          onPress={() => onChange({...GIVE, several: !several})}
        />
      )}
      {mayTrade && (
        <ThemedCheckBox
          title={strings.rose_trade_initiate}
          checked={trades}
          onPress={() => onChange({...GIVE, trades: !trades, several: !trades})}
        />
      )}
      {trades && (
        <ThemedText variant="small" secondary>
          {strings.rose_trade_info}
        </ThemedText>
      )}
      {isBetweenTwo && (
        <ThemedText variant="small" secondary>
          {strings.roses_visibility}
        </ThemedText>
      )}
    </>
  )
}

const styles = StyleSheet.create({body: {gap: 12}})
