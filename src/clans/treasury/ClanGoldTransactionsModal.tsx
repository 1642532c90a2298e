/*
 * Shows the clan's gold and gems above the ledger entries that pass the filter. The dialog asks
 * for the entries, while both counts and the list itself are read from the store, so a change in
 * the filter dialog shows up here without another request. The inner list component fetches older
 * pages and keeps their status apart from the first load. A feature flag governs both the filter
 * button and the paging, and paging also needs the clan right to read older entries.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad, type Load} from '~/base/useLoad'
import {MODAL_CLAN_GOLD_TRANSACTIONS_FILTER} from '~/clans/dialogIds'
import {getClanGoldTransactions} from '~/clans/operations/treasury'
import type {ClanGoldTransaction} from '~/clans/records/ledger'
import {mayInClan, KEY_OWN_CLAN} from '~/clans/state/clan'
import {KEY_GOLD_TRANSACTIONS, KEY_GOLD_TRANSACTIONS_PAGE, goldTransactionsToShow} from '~/clans/state/treasury'
import {LedgerRow} from '~/clans/treasury/LedgerRow'
import {featureFlag} from '~/settings/featureFlags/state'
import {Price} from '~/shop/purchase/Price'
import {MainButton} from '~/ui/buttons/MainButton'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {List} from '~/ui/layout/List'
import {EmptyState, LoadFailedBar, LoadState, PagesFooter} from '~/ui/layout/LoadState'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Defined outside the components, so the list gets the same two functions on each render.
 */
const keyOf = ({id}: ClanGoldTransaction) => id
const draw = (entry: ClanGoldTransaction) => <LedgerRow entry={entry} />

export function ClanGoldTransactionsModal() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const clan = useQuery(KEY_OWN_CLAN)?.clan
  // The gap between the two counts decides whether the line about filtered entries appears: 12
  // shown of 40 loaded brings it up, 40 of 40 does not.
  const loadedCount = useQuery(KEY_GOLD_TRANSACTIONS).length
  const shownCount = useQuery(goldTransactionsToShow).length
  const paginationActive = useQuery(featureFlag('season41QOLEnabled'))
  const mayReadOlder = useQuery(mayInClan('readOlderLedger'))
  const load = useLoad(getClanGoldTransactions())
  // Stands after the hooks because React needs them to run in the same order on every render, with
  // or without a clan.
  if (!clan) return null
  return (
    <Dialog
      title={strings.common_ledger}
      hintImage={pictureSource('chest')}
      scrollDisabled
      doNotHideOnBtnTouch
      positiveBtnText={strings.common_ok}
      handlePositive={close}
      buttons={[
        paginationActive && {
          title: strings.common_filter,
          onPress: () => void dispatch(showModal(MODAL_CLAN_GOLD_TRANSACTIONS_FILTER)),
        },
      ]}
      handleNegative={close}
    >
      <View style={styles.balance}>
        <Price price={clan.gold} currency="gold" size={20} />
        <Price price={clan.gems} currency="gems" size={20} />
      </View>
      {shownCount < loadedCount && (
        <ThemedText variant="small" accent style={styles.filtered}>
          {strings.formatString(strings.clan_ledger_filtered, shownCount, loadedCount)}
        </ThemedText>
      )}
      <View style={styles.entries}>
        <LoadState
          load={load}
          hasData={loadedCount > 0}
          failedTitle={strings.clan_ledger_load_failed}
          isEmpty={!loadedCount}
          empty={strings.clan_ledger_empty}
        >
          <LoadFailedBar load={load} text={strings.clan_ledger_load_failed} />
          <Entries isPaged={paginationActive && mayReadOlder && load.status !== 'loading'} />
        </LoadState>
      </View>
    </Dialog>
  )
}

/**
 * With isPaged false there is neither a footer nor a reaction to the list's end, so loadOlder
 * cannot be reached. The dialog passes false while the first load is running.
 */
function Entries({isPaged}: {readonly isPaged: boolean}) {
  const dispatch = useDispatch()
  const entries = useQuery(goldTransactionsToShow)
  const page = useQuery(KEY_GOLD_TRANSACTIONS_PAGE)
  const [status, setStatus] = useState<Load['status']>('loaded')
  const [isComplete, setComplete] = useState(false)

  const loadOlder = async () => {
    // The button, the end of the list and the footer's reload all lead here, so a call during a
    // running page or after the last one has to do nothing.
    if (status === 'loading' || isComplete) return
    setStatus('loading')
    // The page number comes from the store, not from a counter here: with page 0 stored, page 1 is
    // asked for.
    const result = await dispatch(getClanGoldTransactions(page + 1))
    // Any falsy result counts as a failure. The footer then gets loadOlder as its reload, and
    // since the status is no longer 'loading', another call passes the check above.
    setStatus(result ? 'loaded' : 'failed')
    // 'end' is truthy too, so the last page counts as loaded and also stops further requests.
    setComplete(result === 'end')
  }
  // A page that the filter hides entirely does not move the list's end, so the next one needs a button.
  const footer =
    status === 'loaded' && !isComplete ? (
      <MainButton medium noBorder isAccent title={strings.clan_ledger_older} onPress={loadOlder} />
    ) : (
      <PagesFooter pages={{status, isComplete, reload: loadOlder}} />
    )
  return (
    <List
      items={entries}
      keyOf={keyOf}
      draw={draw}
      accessibilityLabel={strings.common_ledger}
      empty={<EmptyState picture="state_no_results" text={strings.clan_ledger_no_match} />}
      footer={isPaged && footer}
      onEndReached={isPaged ? loadOlder : undefined}
    />
  )
}

const useStyles = themedStyles(({look}) => ({
  balance: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    paddingVertical: 10,
    borderRadius: 14,
    backgroundColor: look.well,
  },
  filtered: {marginTop: 6, textAlign: 'center'},
  entries: {height: 440, flexShrink: 1, minHeight: 0},
}))
