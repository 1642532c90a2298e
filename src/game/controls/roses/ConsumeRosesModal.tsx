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

const isBetweenTwo: Query<boolean> = state => gameIsRunning(state) && (!isDay(state) || !selfIsAlive(state))
const GIVE = {several: false, trades: false, single: 1, all: 1}

export const ConsumeRosesModal = () => (useQuery(rosePackagesById) ? <Roses /> : null)

function Roses() {
  const dispatch = useDispatch()
  const list = useQuery(gifts)
  const {isLobby: inLobby = false} = useDialogData(MODAL_CONSUME_ROSES)
  const gold = useQuery(goldForRoses)
  const level = useQuery(ownLevel)
  const tooMany = useQuery(tooManyForBouquet)
  const mayTrade = useQuery(canTradeRoses)
  const isQuiet = useQuery(isBetweenTwo)
  const [give, setGive] = useState(GIVE)
  const [claim, setClaim] = useState<{readonly rosePackage: RosePackage}>()
  const [claimCount, setClaimCount] = useState(1)
  const [picksName, setPicksName] = useState(false)
  const close = useCloseDialog()
  useTurnsTrue([gameIsStarting, gameIsOver], close)
  useEffect(() => {
    void dispatch(loadGamePrice())
  }, [dispatch])

  const {several, trades} = give
  const owned = list.reduce((sum, gift) => sum + gift.owned, 0)
  const single = list.find(({isForAll}) => !isForAll)
  const openClaim = (rosePackage: RosePackage) => {
    setGive(GIVE)
    setClaim({rosePackage})
    setClaimCount(1)
  }
  const back = () => {
    setGive(GIVE)
    if (claim) setClaim(undefined)
    else close()
  }
  const select = ({rosePackage, owned: count, isForAll}: Gift) => {
    if (!count) return openClaim(rosePackage)
    if (isForAll) {
      if (dispatch(sendRosesToAll(rosePackage.id, give.all))) close()
      return
    }
    if (inLobby) return setPicksName(!picksName)
    dispatch(rosePickSet({id: rosePackage.id, amount: give.single}))
    close()
  }
  const trade = () => {
    if (dispatch(initiateRoseTrade(give.single))) close()
  }
  const giveTo = (playerId: string) => {
    if (!single || give.single > single.owned) {
      if (single) openClaim(single.rosePackage)
      return
    }
    if (dispatch(sendRoseToPlayer(playerId, give.single))) close()
  }

  const claimed = claim?.rosePackage
  // The purchase may end when the player is buying something else already.
  const closeClaim = () => setClaim(shown => (shown === claim ? undefined : shown))
  const offer = claimed && buyGold()
  const canClaim = !!claimed && claimed.costInSilver * claimCount <= gold
  return (
    <Dialog
      title={strings.common_roses}
      maxWidth={460}
      doNotHideOnBtnTouch
      negativeBtnText={claimed || trades ? strings.common_cancel : strings.common_close}
      handleNegative={back}
      buttons={[offer && {title: strings.common_purchase_gold, onPress: () => dispatch(offer)}]}
      positiveBtnText={
        claimed ? (canClaim ? strings.common_buy : undefined) : trades ? strings.rose_trade_initiate : undefined
      }
      currency={claimed && 'gold'}
      handlePositive={claimed ? () => dispatch(claimRoses(claimed, claimCount, closeClaim)) : trade}
    >
      {claimed ? (
        <ClaimRoses rosePackage={claimed} gold={gold} count={claimCount} onCount={setClaimCount} />
      ) : (
        <View style={styles.body}>
          {list
            .filter(({isForAll}) => !(trades && isForAll))
            .map(gift => (
              <RoseRow
                key={gift.rosePackage.id}
                gift={gift}
                isBlocked={gift.isForAll && tooMany}
                disabled={trades}
                count={several && gift.owned > 0 ? (gift.isForAll ? give.all : give.single) : undefined}
                onCount={count => setGive({...give, [gift.isForAll ? 'all' : 'single']: count})}
                onPress={() => select(gift)}
                onClaim={() => openClaim(gift.rosePackage)}
              />
            ))}
          {picksName && <RoseReceivers onChoose={giveTo} />}
          {owned > 0 && level >= config.minLevelForRosesMultipleSend && !trades && (
            <ThemedCheckBox
              title={strings.common_send_multiple_roses}
              checked={several}
              onPress={() => setGive({...GIVE, several: !several})}
            />
          )}
          {mayTrade && single && (
            <ThemedCheckBox
              title={strings.rose_trade_initiate}
              checked={trades}
              onPress={() => setGive({...GIVE, trades: !trades, several: !trades})}
            />
          )}
          {trades && (
            <ThemedText variant="small" secondary>
              {strings.rose_trade_info}
            </ThemedText>
          )}
          {isQuiet && (
            <ThemedText variant="small" secondary>
              {strings.roses_visibility}
            </ThemedText>
          )}
          <RoseHistory />
        </View>
      )}
    </Dialog>
  )
}
const styles = StyleSheet.create({body: {gap: 12}})
