/*
 * Lets a player find clans: a list with its search controls, and on a large window the selected
 * clan's page beside it. Lists and the selected clan live in the store, while the typed name, the
 * submitted name and the switch for open clans are local. Handlers dispatch a load, the store
 * changes, and the queries at the top of SearchTab pick the matching list.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {ClanDetailsComponent} from '~/clans/details/ClanDetailsComponent'
import {MODAL_ADVANCED_CLAN_SEARCH, MODAL_CLAN_DETAILS} from '~/clans/dialogIds'
import {getClanForDetailsModal, getClanRanking, searchForClan, setClanSearchOptions} from '~/clans/operations/search'
import type {Clan} from '~/clans/records/clan'
import {AdvancedClanSearchOptions} from '~/clans/records/search'
import {Pane, Panes} from '~/clans/screens/panes'
import {ClanSearchComponent} from '~/clans/search/ClanSearchComponent'
import {DetailsPlaceholder} from '~/clans/search/DetailsPlaceholder'
import {isInClan} from '~/clans/state/clan'
import {
  canJoinDetailsClan,
  KEY_CLAN_RANKING,
  KEY_PUBLIC_CLAN_RANKING,
  KEY_CLAN_SEARCH_RESULTS,
  KEY_CLAN_LIST_FAILED,
  KEY_CLAN_SEARCH_OPTIONS,
  clanSearchOptionsActive,
  detailsClanId,
  KEY_CLAN_FOR_DETAILS,
} from '~/clans/state/search'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'
import {useIsLargeWindow} from '~/ui/layout/window'

function SelectedClan() {
  const selected = useQuery(KEY_CLAN_FOR_DETAILS)
  const canJoin = useQuery(canJoinDetailsClan)
  return selected ? <ClanDetailsComponent clanWithDetails={selected} canJoinClan={canJoin} /> : <DetailsPlaceholder />
}

/** The list is the result of the advanced search, else that of the submitted name, else a ranking. */
export function SearchTab() {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const hasClan = useQuery(isInClan)
  const options = useQuery(KEY_CLAN_SEARCH_OPTIONS)
  const isAdvanced = useQuery(clanSearchOptionsActive)
  const [name, setName] = useState('')
  const [submitted, setSubmitted] = useState('')
  const [onlyPublic, setOnlyPublic] = useState(!hasClan)

  // With advanced options active, both choices fall through to KEY_CLAN_RANKING, whatever the
  // switch or the submitted name says.
  const ranking = onlyPublic && !isAdvanced ? KEY_PUBLIC_CLAN_RANKING : KEY_CLAN_RANKING
  const clans = useQuery(submitted && !isAdvanced ? KEY_CLAN_SEARCH_RESULTS : ranking)
  // A failed reload does not hide a list that is already there.
  const failed = useQuery(KEY_CLAN_LIST_FAILED) && !clans
  const selectedId = useQuery(detailsClanId)

  const load = (term: string, onlyOpen: boolean) => {
    if (options && isAdvanced) return dispatch(setClanSearchOptions(options))
    return dispatch(term ? searchForClan(term, onlyOpen) : getClanRanking(onlyOpen))
  }
  // As an effect event this reads current values without being a dependency, so the effect runs on
  // mount and not on each change of the switch.
  const loadOnOpening = useEffectEvent(() => void load('', onlyPublic))
  useEffect(() => loadOnOpening(), [])

  const search = (term: string) => {
    setSubmitted(term)
    // The term is handed on because submitted still holds its old value until the next render.
    return load(term, onlyPublic)
  }
  const changeName = (next: string) => {
    setName(next)
    // Emptying the field brings the ranking back without a submit; other typing waits for one.
    if (!next && submitted) void search('')
  }
  const changeOnlyPublic = (next: boolean) => {
    setOnlyPublic(next)
    void load(submitted, next)
  }
  const showAdvanced = () => {
    hideKeyboard()
    dispatch(showModal(MODAL_ADVANCED_CLAN_SEARCH, {normalSearchName: name}))
  }
  const resetAdvanced = () => {
    // This does not go through load: isAdvanced is still true in this render, so load would
    // dispatch the old options again. With 'moon' submitted that name is searched anew; with no
    // name and the switch on, the ranking of open clans is fetched.
    void dispatch(setClanSearchOptions(AdvancedClanSearchOptions.createDefault()))
    if (submitted || onlyPublic) void dispatch(submitted ? searchForClan(submitted, onlyPublic) : getClanRanking(true))
  }
  const select = ({id}: Clan) => {
    void dispatch(getClanForDetailsModal(id!))
    if (!isLarge) dispatch(showModal(MODAL_CLAN_DETAILS, {}))
  }

  return (
    <Panes>
      <Pane>
        <ClanSearchComponent
          name={name}
          onNameChange={changeName}
          onSubmit={() => search(name.trim())}
          onlyPublic={onlyPublic}
          onOnlyPublicChange={changeOnlyPublic}
          isAdvanced={isAdvanced}
          onShowAdvanced={showAdvanced}
          onResetAdvanced={resetAdvanced}
          clans={clans}
          failed={failed}
          onRetry={() => load(submitted, onlyPublic)}
          selectedClanId={isLarge ? selectedId : undefined}
          onSelect={select}
        />
      </Pane>
      {isLarge && (
        <Pane scrolls>
          <SelectedClan />
        </Pane>
      )}
    </Panes>
  )
}
