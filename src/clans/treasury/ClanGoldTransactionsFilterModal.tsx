/*
 * Lets the player narrow the clan ledger by currency, by sign, by member and by type. The dialog
 * keeps no draft: it reads the stored filter, every press dispatches a changed copy, and the query
 * brings that copy back as the new state of the boxes and chips. Members and types go through the
 * same section component, where an undefined choice means no restriction and an empty array means
 * that nothing is chosen. Only the search term is local state.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {toggled} from '~/base/lists'
import {useDispatch, useQuery} from '~/base/react'
import {select} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ClanGoldTransactionsFilter, ClanGoldTransactionTypes, LEADER_ENTRIES} from '~/clans/records/ledger'
import {acceptedClanMembers} from '~/clans/state/clan'
import {setGoldTransactionsFilter, KEY_GOLD_TRANSACTIONS, KEY_GOLD_TRANSACTIONS_FILTER} from '~/clans/state/treasury'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {Chip, Chips} from '~/ui/inputs/Chip'
import {matchesSearch, SearchField} from '~/ui/inputs/SearchField'
import {ThemedDivider} from '~/ui/layout/Divider'

/**
 * Each pair is a boolean field of the filter and the text key of its label. The literal types from
 * `as const` let the compiler check both lookups below.
 */
const SWITCHES = [
  ['gold', 'reward_gold'],
  ['gems', 'reward_gems'],
  ['positive', 'transactions_filter_incoming'],
  ['negative', 'transactions_filter_outgoing'],
] as const

/** By player id: the members, then former ones who occur in the loaded entries. */
const ledgerNames = select([acceptedClanMembers, KEY_GOLD_TRANSACTIONS], (members, entries) => {
  // A Map keeps one name per id in the order of insertion, so a former member with many entries
  // still becomes a single option.
  const names = new Map(members.map(({playerId, username}) => [playerId, username]))
  for (const {playerId, playerUsername, playerBotOwnerUsername} of entries) {
    // A current member's name wins over the one written in an entry, because the id is already
    // taken. Entries without a player id add no option.
    if (playerId && !names.has(playerId)) names.set(playerId, playerUsername || playerBotOwnerUsername || '')
  }
  return [...names]
})

/** Every change applies at once to the ledger below. */
export function ClanGoldTransactionsFilterModal() {
  const dispatch = useDispatch()
  // While no filter is stored, the default one gives the controls something to read and to copy.
  const filter = useQuery(KEY_GOLD_TRANSACTIONS_FILTER) ?? ClanGoldTransactionsFilter.createDefault()
  const names = useQuery(ledgerNames)
  const change = (fields: Parameters<typeof filter.copy>[0]) => dispatch(setGoldTransactionsFilter(filter.copy(fields)))
  return (
    <Dialog title={strings.common_filter} positiveBtnText={strings.common_ok} maxWidth={450}>
      <View style={styles.switches}>
        {SWITCHES.map(([field, label]) => (
          <ThemedCheckBox
            key={field}
            title={strings[label]}
            checked={filter[field]}
            onPress={() => change({[field]: !filter[field]})}
            containerStyle={styles.half}
          />
        ))}
      </View>
      <Restriction
        title={strings.common_member}
        options={[[LEADER_ENTRIES, strings.common_leader], ...names]}
        chosen={filter.members}
        isSearchable
        onChange={members => change({members})}
      />
      <Restriction
        title={strings.common_type}
        options={ClanGoldTransactionTypes.ALL.map(type => [type, ClanGoldTransactionTypes.getStringForType(type)])}
        chosen={filter.types}
        onChange={types => change({types})}
      />
    </Dialog>
  )
}

interface RestrictionProps {
  readonly title: string
  readonly options: readonly (readonly [key: string, label: string])[]
  /** Absent while nothing is restricted. */
  readonly chosen: readonly string[] | undefined
  readonly isSearchable?: boolean
  /**
   * Receives the whole new choice and not the difference: undefined lifts the restriction, []
   * chooses nothing.
   */
  readonly onChange: (chosen: readonly string[] | undefined) => void
}

/**
 * Ticking the box starts with every key chosen, and unticking it forgets the choice.
 */
function Restriction({title, options, chosen, isSearchable, onChange}: RestrictionProps) {
  const [term, setTerm] = useState('')
  // Built from all options and not from the shown ones, so All also covers names that the search
  // hides.
  const all = options.map(([key]) => key)
  // The leader option stays in sight whatever is typed.
  const shown = options.filter(([key, label]) => key === LEADER_ENTRIES || matchesSearch(term, label))
  return (
    <View style={styles.section}>
      <ThemedDivider />
      <ThemedCheckBox title={title} checked={!!chosen} onPress={() => onChange(chosen ? undefined : all)} />
      {chosen && (
        <>
          {isSearchable && <SearchField value={term} onChangeText={setTerm} />}
          <Chips>
            <Chip
              label={strings.common_all}
              isOn={all.every(key => chosen.includes(key))}
              onPress={() => onChange(all)}
            />
            <Chip label={strings.inventory_none} isOn={!chosen.length} onPress={() => onChange([])} />
          </Chips>
          <Chips>
            {shown.map(([key, label]) => (
              <Chip
                key={key}
                label={label}
                isOn={chosen.includes(key)}
                onPress={() => onChange(toggled(chosen, key))}
              />
            ))}
          </Chips>
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  switches: {flexDirection: 'row', flexWrap: 'wrap'},
  half: {width: '50%'},
  section: {gap: 6, marginTop: 6},
})
