/** Talismans for the coming game: switch them, buy more, make them stronger. */
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {amountText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {Talisman} from '~/core/records/talisman'
import {gameStatusIsLobbyOrIntro, isRanked} from '~/game/state/queries/status'
import {buyTalismans, reloadTalismans, showTalismanHelp, switchTalisman} from '~/game/talismans/operations'
import {KEY_TALISMAN_SORT, listedTalismans, setTalismanSort, type TalismanTab} from '~/game/talismans/state'
import {OwnedTalismanImage} from '~/inventory/components/TalismanImage'
import {UpgradeTalismanDialog} from '~/inventory/dialogs/UpgradeTalismanModal'
import {ownedGold, ownedTalismansById} from '~/inventory/state/inventory'
import {canClaimTalisman, canUpgradeTalisman, strengthOf} from '~/inventory/state/talismans'
import {buyGold} from '~/shop/purchase/operations'
import {priceButton} from '~/shop/purchase/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {useCloseDialog} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {TabbedListDialog} from '~/ui/dialog/TabbedListDialog'
import {QuantitySelector} from '~/ui/inputs/QuantitySelector'
import {Tabs} from '~/ui/inputs/Tabs'
import {List} from '~/ui/layout/List'
import {EmptyState} from '~/ui/layout/LoadState'
import {useIsLowWindow, useIsNarrowWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

/**
 * Row makes a new object on every press, and TalismanModal compares these objects by identity.
 * Opening the same talisman twice therefore counts as two different details.
 */
interface Detail {
  readonly view: 'claim' | 'upgrade'
  readonly talisman: Talisman
}
type OpenDetail = (detail: Detail) => void

/**
 * Closes the dialog on the step from lobby to game, not whenever there is no lobby. Opened during
 * a running game, wasLobby starts as false and the dialog stays; opened in the lobby, it goes from
 * true to false and closes.
 */
function useCloseAtGameStart() {
  const isLobby = useQuery(gameStatusIsLobbyOrIntro)
  const wasLobby = useRef(isLobby)
  const close = useCloseDialog()
  // The effect event calls the latest close without being a dependency, so the effect runs again
  // only when isLobby changes.
  const onStart = useEffectEvent(() => close())
  useEffect(() => {
    if (wasLobby.current && !isLobby) onStart()
    // Must come after the comparison, which needs the value of the previous run. Writing it each
    // time also arms the hook again if the status goes back to the lobby.
    wasLobby.current = isLobby
  }, [isLobby])
}

/**
 * Shows one of three dialogs: the list while detail is undefined, otherwise the purchase or the
 * upgrade of the chosen talisman. Rows and Row hand a Detail up through setDetail, and backToList
 * takes it away again.
 */
export function TalismanModal() {
  const dispatch = useDispatch()
  const ranked = useQuery(isRanked)
  const sort = useQuery(KEY_TALISMAN_SORT)
  // Held here because the tabbed dialog is not rendered while a detail is open. On the way back
  // initialTab gets this value, so the player returns to the tab they left.
  const [tab, setTab] = useState<TalismanTab>('game')
  const [detail, setDetail] = useState<Detail>()
  // Has to stay above the early returns: hooks must run in the same order on every render, and the
  // game may also start while a purchase or an upgrade is shown.
  useCloseAtGameStart()

  // A purchase may end when the player looks at another talisman already.
  const backToList = () => setDetail(shown => (shown === detail ? undefined : shown))
  // onClose remembers the detail of its own render. If the player buys A, cancels and opens B
  // before the answer comes, A's onClose finds B shown, sees that it is not A and leaves it open.
  if (detail?.view === 'claim') return <ClaimDialog talisman={detail.talisman} onClose={backToList} />
  // An upgrade changes what the game server has to know, so reloadTalismans is passed along to
  // make it read the talismans again.
  if (detail)
    return <UpgradeTalismanDialog talisman={detail.talisman} onClose={backToList} onUpgraded={reloadTalismans} />

  const tabFor = (key: TalismanTab, title: string) => ({key, title, content: <Rows tab={key} onOpen={setDetail} />})
  const thisGame = tabFor('game', strings.common_this_game)
  return (
    <TabbedListDialog
      title={strings.common_talismans}
      tabs={ranked ? [thisGame] : [thisGame, tabFor('all', strings.common_all)]}
      initialTab={tab}
      onTabChange={setTab}
    >
      {ranked && (
        <ThemedText accent style={styles.centered}>
          {strings.talismans_not_enabled}
        </ThemedText>
      )}
      <View style={styles.sorting}>
        <Tabs
          value={sort}
          onChange={next => dispatch(setTalismanSort({sort: next}))}
          accessibilityLabel={strings.common_sorting}
          style={styles.grow}
          tabs={[
            {key: 'default', title: strings.common_default},
            {key: 'active', title: strings.inventory_active},
            {key: 'amount', title: strings.talismans_by_amount},
          ]}
        />
        <ThemedIcon
          name="question-circle"
          size={22}
          accessibilityLabel={strings.talismans_help}
          onPress={() => dispatch(showTalismanHelp(ranked))}
        />
      </View>
    </TabbedListDialog>
  )
}

function Rows({tab, onOpen}: {readonly tab: TalismanTab; readonly onOpen: OpenDetail}) {
  // listedTalismans builds a new array on every call. Without sameItems, each reading would count
  // as a change even when the same talismans are listed in the same order.
  const talismans = useQuery(listedTalismans(tab), sameItems)
  return (
    <List
      items={talismans}
      keyOf={({id}) => id}
      gap={6}
      draw={talisman => <Row talisman={talisman} onOpen={onOpen} />}
      empty={<EmptyState picture="lobby_talisman" text={strings.talismans_none_for_game} />}
    />
  )
}

function Row({talisman, onOpen}: {readonly talisman: Talisman; readonly onOpen: OpenDetail}) {
  const dispatch = useDispatch()
  const {look} = useTheme()
  // Undefined for a talisman that is listed only because it can be claimed; its count is then
  // shown as 0. The switch button below tests !!owned?.count because a bare 0 would be rendered as
  // text outside a Text, which React Native does not allow.
  const owned = useQuery(state => ownedTalismansById(state).get(talisman.id))
  const strength = useQuery(strengthOf(talisman))
  const canUpgrade = useQuery(canUpgradeTalisman(talisman))
  const canClaim = useQuery(canClaimTalisman(talisman))
  // False also when nothing is owned. The border, the button's look and title, and the value sent
  // to switchTalisman all derive from it, so a press asks for the opposite of what is shown.
  const isEquipped = !!owned?.equipped
  return (
    <View style={[styles.row, {borderColor: isEquipped ? look.accent : look.line}]}>
      <View>
        <OwnedTalismanImage talisman={talisman} containerStyle={styles.picture} />
        <ThemedText variant="caption" style={[styles.count, {backgroundColor: look.well}]}>
          {amountText(owned?.count ?? 0)}
        </ThemedText>
      </View>
      <View style={styles.grow}>
        <View style={styles.line}>
          <View style={styles.grow}>
            <ThemedText variant="heading">{talisman.name}</ThemedText>
            <ThemedText variant="small" secondary>
              {strings.formatString(strings.inventory_talisman_odds, amountText(strength))}
            </ThemedText>
          </View>
          {canClaim && (
            <ThemedIcon
              name="shopping-cart"
              size={20}
              accessibilityLabel={strings.formatString(strings.talismans_buy, talisman.name)}
              onPress={() => onOpen({view: 'claim', talisman})}
            />
          )}
        </View>
        <View style={styles.buttons}>
          {canUpgrade && (
            <MainButton
              medium
              title={strings.common_upgrade}
              style={styles.button}
              onPress={() => onOpen({view: 'upgrade', talisman})}
            />
          )}
          {!!owned?.count && (
            <MainButton
              medium
              isFilled={!isEquipped}
              title={isEquipped ? strings.role_card_unequip : strings.role_card_equip}
              style={styles.button}
              onPress={() => void dispatch(switchTalisman(talisman.id, !isEquipped))}
            />
          )}
        </View>
      </View>
    </View>
  )
}

/**
 * The price follows the chosen number, and the gold at hand limits that number. With costInSilver
 * 300 and 1000 gold, at most 3 can be chosen, for 900. With 200 gold the division gives 0, and
 * Math.max keeps the limit at 1 so that it does not fall below valueMin. Despite its name,
 * costInSilver is used as an amount of gold here.
 */
function ClaimDialog({talisman, onClose}: {readonly talisman: Talisman; readonly onClose: () => void}) {
  const dispatch = useDispatch()
  // Read as a query, so the limit and the text below follow when gold is bought while this dialog
  // is open.
  const gold = useQuery(ownedGold)
  const isNarrow = useIsNarrowWindow()
  const [count, setCount] = useState(1)
  // In a low window the price must stay in view: no picture, and gold is offered only when it is short.
  const isLow = useIsLowWindow()
  // False in a low window, which makes the entry in buttons false too. Otherwise buyGold() only
  // prepares what is dispatched when the button is pressed.
  const getGold = !isLow && buyGold()
  return (
    <FormDialog
      title={talisman.name}
      {...priceButton({price: talisman.costInSilver * count, currency: 'gold'})}
      handlePositive={() => dispatch(buyTalismans(talisman, count, onClose))}
      buttons={[getGold && {title: strings.common_purchase_gold, onPress: () => dispatch(getGold)}]}
      handleNegative={onClose}
    >
      <View style={styles.claim}>
        {!isLow && <OwnedTalismanImage talisman={talisman} containerStyle={styles.largePicture} />}
        <QuantitySelector
          value={count}
          valueMin={1}
          valueMax={Math.max(1, Math.floor(gold / talisman.costInSilver))}
          onValueChanged={setCount}
          showButtonMin={!isNarrow}
          showButtonMax
        />
        <ThemedText secondary>{strings.formatString(strings.common_you_have_gold, gold)}</ThemedText>
      </View>
    </FormDialog>
  )
}

/**
 * The border of a row is 2 wide whether equipped or not and only its colour changes, so switching
 * a talisman does not shift the layout. The count needs overflow 'hidden' because iOS does not
 * clip a Text's background to its rounded corners otherwise.
 */
const styles = StyleSheet.create({
  centered: {textAlign: 'center'},
  line: {flexDirection: 'row', alignItems: 'center', gap: 10},
  sorting: {flexDirection: 'row', alignItems: 'center', gap: 4},
  grow: {flex: 1},
  row: {flexDirection: 'row', alignItems: 'center', gap: 10, padding: 8, borderRadius: 14, borderWidth: 2},
  picture: {width: 68},
  count: {alignSelf: 'center', marginTop: 2, paddingHorizontal: 10, borderRadius: 9, overflow: 'hidden'},
  button: {flexGrow: 1},
  buttons: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 6},
  claim: {alignItems: 'center', gap: 12},
  largePicture: {width: 130},
})
