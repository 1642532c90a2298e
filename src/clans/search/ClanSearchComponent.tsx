/*
 * Draws the search controls above a list of clans. It holds no state: values come in as props and
 * changes go out through callbacks. Controls switches between two layouts, and ClanSearchComponent
 * translates clans and failed into the shape that LoadState expects, which covers loading,
 * failure, an empty result and the list.
 */
import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import type {Clan} from '~/clans/records/clan'
import {ClanCell} from '~/clans/search/ClanCell'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {SearchField} from '~/ui/inputs/SearchField'
import {List} from '~/ui/layout/List'
import {EmptyState, LoadState} from '~/ui/layout/LoadState'

interface ClanSearchProps {
  name: string
  onNameChange: (name: string) => void
  onSubmit: () => unknown
  onlyPublic: boolean
  onOnlyPublicChange: (onlyPublic: boolean) => void
  isAdvanced: boolean
  onShowAdvanced: () => void
  onResetAdvanced: () => void
  /** Absent while it loads, and after it has `failed`. */
  clans: readonly Clan[] | undefined
  failed: boolean
  onRetry: () => unknown
  /**
   * Left undefined where no page is drawn beside the list, so that no cell is marked.
   */
  selectedClanId?: string | undefined
  onSelect: (clan: Clan) => void
}

/** An advanced search takes the place of the name and the switch until it is reset. */
function Controls({name, onlyPublic, isAdvanced, ...props}: ClanSearchProps) {
  // Shared by both layouts; filled and stretched while an advanced search is active.
  const advancedButton = (
    <MainButton
      medium
      icon={{name: 'filter'}}
      title={strings.common_advanced}
      isFilled={isAdvanced}
      onPress={props.onShowAdvanced}
      style={isAdvanced && styles.grow}
    />
  )
  if (isAdvanced)
    return (
      <View style={styles.row}>
        {advancedButton}
        <MainButton medium title={strings.common_reset} onPress={props.onResetAdvanced} style={styles.grow} />
      </View>
    )
  // The advanced button makes way while only open clans are wanted; the switch has to go off
  // first.
  return (
    <>
      <View style={styles.row}>
        <SearchField
          value={name}
          placeholder={strings.clan_search_placeholder}
          onChangeText={props.onNameChange}
          onSubmit={props.onSubmit}
          containerStyle={styles.grow}
        />
        <MainButton medium title={strings.common_search} onPress={props.onSubmit} />
      </View>
      <View style={styles.row}>
        <ThemedCheckBox
          title={strings.clan_show_only_open}
          checked={onlyPublic}
          onPress={() => props.onOnlyPublicChange(!onlyPublic)}
          containerStyle={styles.grow}
        />
        {!onlyPublic && advancedButton}
      </View>
    </>
  )
}

export function ClanSearchComponent(props: ClanSearchProps) {
  const {clans, failed, onRetry, selectedClanId, onSelect} = props
  // The status stays 'loading' even with a list present; hasLoaded is what tells them apart.
  // Undefined gives hasLoaded false, and so loading or failure, whereas an empty array is truthy
  // and counts as loaded, which leads to the text for no results.
  const load = {status: failed ? 'failed' : 'loading', hasLoaded: !!clans, value: clans, reload: onRetry} as const
  return (
    <View style={styles.search}>
      <View style={styles.controls}>
        <Controls {...props} />
      </View>
      <LoadState
        load={load}
        failedTitle={strings.clan_search_failed}
        isEmpty={!clans?.length}
        empty={<EmptyState role="status" picture="state_no_results" text={strings.clan_search_nothing_found} />}
      >
        <List
          items={clans ?? []}
          keyOf={clan => clan.id!}
          draw={clan => <ClanCell clan={clan} isSelected={clan.id === selectedClanId} onPress={onSelect} />}
          padding={12}
          gap={8}
        />
      </LoadState>
    </View>
  )
}

/**
 * The minimum height of 0 lets the list shrink to the space under the controls and scroll there.
 */
const styles = StyleSheet.create({
  search: {flex: 1, minHeight: 0},
  controls: {gap: 6, paddingHorizontal: 12, paddingTop: 12},
  row: {flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44},
  grow: {flex: 1, minWidth: 0},
})
