/** Every quest there is, and the filter of that list. */
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {MODAL_ALL_CLAN_QUESTS_FILTER} from '~/clans/dialogIds'
import {getAllQuests} from '~/clans/operations/quests'
import {OutfitMarks, QuestCard, questKindText, QuestPicture} from '~/clans/quests/parts'
import {ClanQuestFilters, type ClanQuest} from '~/clans/records/quests'
import {filteredClanQuests} from '~/clans/state/quests'
import {featureFlag} from '~/settings/featureFlags/state'
import {changeSettings} from '~/settings/operations'
import {setting} from '~/settings/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {List} from '~/ui/layout/List'
import {LoadState} from '~/ui/layout/LoadState'
import {useIsLargeWindow} from '~/ui/layout/window'
import {Picture} from '~/ui/pictures/Picture'

/**
 * Only shows the quest and reacts to no press. With the flag on, a coin or gem is laid over the
 * corner of the picture, and its alt text names the kind for screen readers.
 */
function CatalogueEntry({quest}: {quest: ClanQuest}) {
  const showsCurrency = useQuery(featureFlag('season36QOLEnabled'))
  return (
    <QuestCard>
      <QuestPicture quest={quest} />
      {showsCurrency && (
        <Picture
          name={quest.isPurchasableWithGems ? 'gem_with_white_border' : 'silver_coin_with_white_border'}
          alt={questKindText(quest)}
          size={38}
          style={styles.currency}
        />
      )}
      <OutfitMarks quest={quest} />
    </QuestCard>
  )
}

/**
 * The load only tells how fetching went; the quests themselves are read from the state. The filter
 * opens as a second dialog, and its button is offered only while the flag is on.
 */
export function AllClanQuestsModal() {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  // Undefined and an empty array mean different things here. Undefined means there is no data yet,
  // so hasData is false. An empty array counts as data and leads to the text for a filter that
  // leaves nothing over.
  const quests = useQuery(filteredClanQuests)
  const hasFilter = useQuery(featureFlag('season31ClanChangesEnabled'))
  const load = useLoad(getAllQuests())
  return (
    <Dialog
      title={strings.all_quests}
      frameLess
      scrollDisabled
      showDivider
      maxWidth={isLarge ? 960 : undefined}
      positiveBtnText={strings.common_ok}
      buttons={[
        hasFilter && {title: strings.common_filter, onPress: () => dispatch(showModal(MODAL_ALL_CLAN_QUESTS_FILTER))},
      ]}
    >
      <LoadState
        load={load}
        hasData={!!quests}
        failedTitle={strings.clan_quests_load_failed}
        isEmpty={!quests?.length}
        empty={strings.clan_quests_filter_empty}
      >
        <View style={styles.list}>
          <List
            items={quests ?? []}
            keyOf={quest => quest.id}
            draw={quest => <CatalogueEntry quest={quest} />}
            columns={isLarge ? 3 : 1}
            gap={10}
            padding={14}
            accessibilityLabel={strings.all_quests}
          />
        </View>
      </LoadState>
    </Dialog>
  )
}

/**
 * The group is the name of the setting that a box writes, so boxes of one group share a single
 * value and exclude each other. The values also serve as React keys, so they must differ across
 * both groups. `as const` keeps titles and groups as literal types, which lets them index
 * `strings` and the settings.
 */
const FILTERS = [
  {title: 'clan_quests_filter_unowned_only', group: 'clanQuestsFilterOwned', value: ClanQuestFilters.NOT_OWNED},
  {title: 'clan_quests_filter_owned_only', group: 'clanQuestsFilterOwned', value: ClanQuestFilters.OWNED},
  {title: 'clan_quests_filter_gem', group: 'clanQuestsFilterType', value: ClanQuestFilters.GEMS},
  {title: 'clan_quests_filter_gold', group: 'clanQuestsFilterType', value: ClanQuestFilters.GOLD},
] as const

/**
 * Checking a box overwrites its group's setting, and unchecking sets it to undefined, which stands
 * for no filter. If OWNED is set, a press on NOT_OWNED replaces it, and a second press clears the
 * group; the type group is not touched by either.
 */
function FilterBox({title, group, value}: (typeof FILTERS)[number]) {
  const dispatch = useDispatch()
  const isChecked = useQuery(setting(group)) === value
  return (
    <ThemedCheckBox
      title={strings[title]}
      checked={isChecked}
      onPress={() => void dispatch(changeSettings({[group]: isChecked ? undefined : value}))}
    />
  )
}

/**
 * Each box reads and writes its setting by itself as soon as it is pressed, so the OK button has
 * nothing left to save.
 */
export const AllClanQuestsFilterModal = () => (
  <Dialog title={strings.common_filter} positiveBtnText={strings.common_ok}>
    {FILTERS.map(filter => (
      <FilterBox key={filter.value} {...filter} />
    ))}
  </Dialog>
)

/**
 * The list asks for a height of 640 and shrinks when the dialog has less room.
 */
const styles = StyleSheet.create({
  list: {height: 640, flexShrink: 1},
  currency: {position: 'absolute', left: 8, bottom: 8},
})
