/*
 * Edits the options of the advanced clan search in a dialog, with a second dialog to pick a
 * language. The form is a local copy of the stored options and each change makes a new copy, so
 * cancelling leaves the store untouched. Applying checks the level range, dispatches the whole
 * form at once and closes. The language dialog has no state of its own: it receives the selected
 * value and a callback through its dialog data and hands the choice back to the form below it.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {showError, showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings, type TextKey} from '~/base/texts/strings'
import {MODAL_ADVANCED_CLAN_SEARCH, MODAL_ADVANCED_CLAN_SEARCH_LANGUAGE} from '~/clans/dialogIds'
import {FlagGrid} from '~/clans/edit/FlagGrid'
import {setClanSearchOptions} from '~/clans/operations/search'
import {ClanJoinTypes, JOIN_TYPES} from '~/clans/records/clan'
import {HIGHEST_MIN_LEVEL} from '~/clans/records/limits'
import {AdvancedClanSearchOptions, ClanSearchOptionTypes as Types} from '~/clans/records/search'
import {KEY_CLAN_SEARCH_OPTIONS} from '~/clans/state/search'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {Chip, Chips} from '~/ui/inputs/Chip'
import {SearchField} from '~/ui/inputs/SearchField'
import {ThemedSlider} from '~/ui/inputs/Slider'
import {Flag} from '~/ui/pictures/Flag'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

const DEFAULTS = AdvancedClanSearchOptions.createDefault()

type Choice<V> = readonly [value: V, label: string]
/**
 * Looks the texts up when called, which happens during render, so they are not fixed when the
 * module loads.
 */
const labelled = <V,>(choices: readonly (readonly [V, TextKey])[]) =>
  choices.map(([value, key]): Choice<V> => [value, strings[key]])

/**
 * Undefined is a real choice here: it stands for the ordinary search by name, and compares equal
 * to a form without a searchType.
 */
const SEARCH_TYPES = [
  [undefined, 'clan_search_by_name'],
  [Types.EXACT_NAME, 'clan_search_by_exact_name'],
  [Types.SEARCH_BY_TAG, 'clan_tag_label'],
] as const
const SORT_TYPES = [
  [Types.SORT_XP, 'custom_games_xp'],
  [Types.SORT_QUEST_HISTORY_COUNT, 'common_quests'],
  [Types.SORT_CREATION_TIME, 'clan_search_sort_creation_time'],
  [Types.SORT_NAME, 'clan_name_label'],
  [Types.SORT_MIN_LEVEL, 'clan_lowest_level'],
] as const

interface ChoicesProps<V> {
  title: string
  hidesTitle?: boolean
  choices: readonly Choice<V>[]
  value: V
  onChange: (value: V) => void
}

/**
 * Draws a group of chips of which the one equal to value is on. The title names the group for
 * screen readers even when hidesTitle leaves it out of sight. Labels serve as keys, so they must
 * differ within a group.
 */
function Choices<V>({title, hidesTitle, choices, value, onChange}: ChoicesProps<V>) {
  return (
    <View role="group" aria-label={title} style={styles.group}>
      {!hidesTitle && (
        <ThemedText variant="caption" secondary>
          {title}
        </ThemedText>
      )}
      <Chips>
        {choices.map(([choice, label]) => (
          <Chip key={label} label={label} isOn={choice === value} onPress={() => onChange(choice)} />
        ))}
      </Chips>
    </View>
  )
}

function LevelBound({text, value, onChange}: {text: string; value: number; onChange: (level: number) => void}) {
  // Level 0 means no bound, and being falsy it is shown as the text for any level.
  const title = strings.formatString(text, value || strings.clan_any_level)
  return (
    <View>
      <ThemedText variant="caption">{title}</ThemedText>
      <ThemedSlider
        value={value}
        maximumValue={HIGHEST_MIN_LEVEL}
        step={1}
        onValueChange={onChange}
        accessibilityLabel={title}
      />
    </View>
  )
}

export function AdvancedClanSearchModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const {normalSearchName} = useDialogData(MODAL_ADVANCED_CLAN_SEARCH)
  const stored = useQuery(KEY_CLAN_SEARCH_OPTIONS) ?? DEFAULTS
  // The initialiser runs once per mount, so later changes in the store do not overwrite the form.
  // A name typed in the ordinary search is taken over when the stored options have none.
  const [form, setForm] = useState(() => stored.copy({name: stored.name ?? normalSearchName}))
  const change = (fields: Parameters<typeof form.copy>[0]) => setForm(form.copy(fields))

  const apply = () => {
    // An upper bound of 0 is open, so 20 to 0 passes, while 20 to 10 shows the error and leaves
    // the dialog open for correction. Equal bounds pass.
    if (form.minLevelMax > 0 && form.minLevelMin > form.minLevelMax)
      return void dispatch(showError(strings.clan_search_levels_crossed))
    void dispatch(setClanSearchOptions(form.copy({name: form.name?.trim()})))
    close()
  }
  const pickLanguage = () =>
    dispatch(
      showModal(MODAL_ADVANCED_CLAN_SEARCH_LANGUAGE, {
        selected: form.language,
        // The picker calls this later, from a closure made when it was opened; starting from the
        // latest form keeps changes made since. Undefined clears the language.
        onSelect: language => setForm(latest => latest.copy({language})),
      }),
    )

  const joinTypes = [Types.ALL, ...JOIN_TYPES].map((type): Choice<string> => [type, ClanJoinTypes.typeToString(type)])
  // Buttons do not close this dialog by themselves, since apply has to keep it open on an error.
  // Switching the level filter on or off puts both bounds back to 0. Reset affects the form alone
  // and keeps its language; the store changes on apply.
  return (
    <Dialog
      title={strings.clan_advanced_search}
      showDivider
      doNotHideOnBtnTouch
      positiveBtnText={strings.common_search}
      handlePositive={apply}
      negativeBtnText={strings.common_cancel}
      handleNegative={close}
    >
      <View style={styles.form}>
        <SearchField
          value={form.name ?? ''}
          placeholder={strings.clan_search_placeholder}
          onChangeText={name => change({name})}
          onSubmit={apply}
        />
        <Choices<string | undefined>
          title={strings.common_search}
          hidesTitle
          choices={labelled(SEARCH_TYPES)}
          value={form.searchType}
          onChange={searchType => change({searchType})}
        />
        <Choices
          title={strings.clan_who_may_join}
          choices={joinTypes}
          value={form.joinType ?? Types.ALL}
          onChange={joinType => change({joinType})}
        />
        <Touchable onPress={pickLanguage} style={styles.language}>
          <ThemedText style={styles.grow}>{strings.common_language}</ThemedText>
          {form.language ? (
            <Flag language={form.language.toLowerCase()} size={34} />
          ) : (
            <ThemedText secondary>{strings.clan_search_any_language}</ThemedText>
          )}
          <ThemedIcon name="angle-right" size={16} />
        </Touchable>
        <View>
          <ThemedCheckBox
            title={strings.clan_search_not_full}
            checked={!!form.notFull}
            onPress={() => change({notFull: !form.notFull})}
          />
          <ThemedCheckBox
            title={strings.clan_search_by_level}
            checked={form.minLevel}
            onPress={() => change({minLevel: !form.minLevel, minLevelMin: 0, minLevelMax: 0})}
          />
        </View>
        {form.minLevel && (
          <>
            <LevelBound
              text={strings.clan_search_level_from}
              value={form.minLevelMin}
              onChange={minLevelMin => change({minLevelMin})}
            />
            <LevelBound
              text={strings.clan_search_level_to}
              value={form.minLevelMax}
              onChange={minLevelMax => change({minLevelMax})}
            />
          </>
        )}
        <Choices<string>
          title={strings.clan_search_sort}
          choices={labelled(SORT_TYPES)}
          value={form.sortType}
          onChange={sortType => change({sortType})}
        />
        <MainButton
          medium
          noBorder
          title={strings.common_reset}
          onPress={() => setForm(DEFAULTS.copy({language: form.language}))}
        />
      </View>
    </Dialog>
  )
}

export function AdvancedClanSearchLanguageModal() {
  const close = useCloseDialog()
  const {selected, onSelect} = useDialogData(MODAL_ADVANCED_CLAN_SEARCH_LANGUAGE)
  return (
    <Dialog
      staysOpenOnTouchBeside
      title={strings.common_language}
      showDivider
      buttons={[{title: strings.clan_search_any_language, onPress: () => onSelect(undefined)}]}
      positiveBtnText={strings.common_ok}
    >
      <FlagGrid
        selected={selected}
        onSelect={language => {
          // A flag is not one of the dialog's buttons, so its handler closes the dialog itself
          // after reporting the language.
          onSelect(language)
          close()
        }}
      />
    </Dialog>
  )
}

const styles = StyleSheet.create({
  form: {gap: 12, paddingVertical: 12},
  group: {gap: 4},
  language: {flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44, borderRadius: 12},
  grow: {flex: 1},
})
