import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {ClanIcon} from '~/clans/components/ClanIcon'
import type {Clan} from '~/clans/records/clan'
import {SearchField} from '~/ui/inputs/SearchField'
import {List} from '~/ui/layout/List'
import {LoadState} from '~/ui/layout/LoadState'
import {PlayerRow} from '~/ui/layout/PlayerRow'

export interface ClanSearchProps {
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
  selectedClanId?: string | undefined
  onSelect: (clan: Clan) => void
}

export function ClanSearchComponent({
  name,
  onNameChange,
  onSubmit,
  clans,
  failed,
  onRetry,
  selectedClanId,
  onSelect,
}: ClanSearchProps) {
  const load = {status: failed ? 'failed' : 'loading', hasLoaded: !!clans, value: clans, reload: onRetry} as const
  return (
    <View style={styles.search}>
      <SearchField value={name} onChangeText={onNameChange} onSubmit={onSubmit} />
      <LoadState load={load} isEmpty={!clans?.length} empty={strings.common_no_data}>
        <List
          items={clans ?? []}
          keyOf={clan => clan.id!}
          draw={clan => (
            <PlayerRow
              player={{username: clan.name, clanTag: clan.tag}}
              icon={<ClanIcon clan={clan} />}
              isHighlighted={clan.id === selectedClanId}
              onPress={() => onSelect(clan)}
            />
          )}
        />
      </LoadState>
    </View>
  )
}

const styles = StyleSheet.create({search: {flex: 1, minHeight: 0, gap: 10, padding: 12}})
