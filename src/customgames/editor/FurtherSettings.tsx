/*
 * Draws the settings of a custom game that go beyond its roles and modes: the length of the phases
 * and, behind a button that unfolds them, who may join and which rules hold. The controls show
 * what `lobbyEditorGameSettings` says and dispatch operations that change those settings, so a
 * change becomes visible by coming back from the store. A slider is the exception, as it holds a
 * number of its own while it is dragged.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {Section} from '~/customgames/components/pieces'
import {MODAL_CUSTOM_GAME_PASSWORD, MODAL_CUSTOM_GAMES_TEXT_INPUT} from '~/customgames/dialogIds'
import {BlockedAbilities} from '~/customgames/editor/BlockedAbilities'
import {conventionLanguages, edit, setValues, showMoreSettings, withPremium} from '~/customgames/editor/operations'
import {accessOptions, isRuledOut, ruleOptions, type Option} from '~/customgames/editor/options'
import {lobbyEditorGameSettings, showCustomGamesMoreSettings} from '~/customgames/editor/state'
import {ownsCustomPremium} from '~/inventory/state/inventory'
import {MODAL_GAME_LANGUAGE} from '~/play/dialogIds'
import {languagesToChoose, offeredGameModes} from '~/play/operations/languages'
import {GameModeCategory} from '~/play/records/gameModes'
import {asianServersActive} from '~/play/state/modes'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedSwitch} from '~/ui/inputs/CheckBox'
import {ThemedSlider} from '~/ui/inputs/Slider'
import {Tabs} from '~/ui/inputs/Tabs'
import {Flag} from '~/ui/pictures/Flag'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

const MAX_MIN_LEVEL = 200
/**
 * Each pair joins a field of the settings, held in milliseconds, to the key of its name in
 * `strings`. `as const` keeps the literal types, so that both lookups in `PhaseTimes` are checked.
 */
const PHASES = [
  ['nightDurationInMs', 'common_night'],
  ['dayDiscussionDurationInMs', 'game_discussion'],
  ['dayVotingDurationInMs', 'game_voting'],
] as const

interface NumberSettingProps {
  readonly title: string
  readonly describe: (value: number) => string
  readonly value: number
  readonly min: number
  readonly max: number
  readonly onChange: (value: number) => unknown
}
/** Reports its value when the finger is lifted, or when one was typed. */
function NumberSetting({title, describe, value, min, max, onChange}: NumberSettingProps) {
  const dispatch = useDispatch()
  // Has a value during a drag and is undefined otherwise, which lets `value` show through. A drag
  // from 30 to 45 moves the text at each step, while the settings get a single change to 45.
  const [sliding, setSliding] = useState<number>()
  // The dialog gets the same bounds and the same handler as the slider, so a typed number takes
  // the same way into the settings as a dragged one.
  const type = () =>
    dispatch(
      showModal(MODAL_CUSTOM_GAMES_TEXT_INPUT, {
        title,
        value,
        min,
        max,
        handleSetValue: onChange,
      }),
    )
  return (
    <View>
      <View style={styles.row}>
        <ThemedText style={styles.fill}>{describe(sliding ?? value)}</ThemedText>
        <ThemedIcon
          name="keyboard"
          size={20}
          onPress={type}
          accessibilityLabel={strings.formatString(strings.custom_games_type_value, title)}
        />
      </View>
      <ThemedSlider
        accessibilityLabel={title}
        value={sliding ?? value}
        minimumValue={min}
        maximumValue={max}
        step={1}
        onValueChange={setSliding}
        onSlidingComplete={chosen => {
          // The number of the drag has to go, or it would hide later changes of `value`, for
          // example one that was typed.
          setSliding(undefined)
          onChange(chosen)
        }}
      />
    </View>
  )
}

/**
 * Converts between the milliseconds of the settings and the whole seconds of the slider: a stored
 * 90000 is shown as 90, and a choice of 45 is stored as 45000. Rounding concerns the display
 * alone, so a stored 1500 shows as 2 and stays 1500 until another value is chosen.
 */
export function PhaseTimes() {
  const dispatch = useDispatch()
  const settings = useQuery(lobbyEditorGameSettings)
  return (
    <Section title={strings.custom_games_times}>
      {PHASES.map(([phase, name]) => (
        <NumberSetting
          key={phase}
          title={strings[name]}
          describe={seconds => strings.formatString(strings.custom_games_seconds_of, strings[name], seconds)}
          value={Math.round((settings[phase] ?? 0) / 1000)}
          min={1}
          max={config.customGamesMaxPhaseTime}
          onChange={seconds => dispatch(setValues({[phase]: seconds * 1000}))}
        />
      ))}
    </Section>
  )
}

/**
 * Draws one option as a switch, or nothing if it is not offered or the present settings rule it
 * out. Hiding the switch does not reset the setting behind it.
 */
function OptionSwitch({option}: {readonly option: Option}) {
  const {setting, title, info, isPremium, isOffered} = option
  const dispatch = useDispatch()
  const isOn = useQuery(state => !!lobbyEditorGameSettings(state)[setting])
  const isShown = useQuery(state => (isOffered?.(state) ?? true) && !isRuledOut(lobbyEditorGameSettings(state), option))
  // The hook has to be the first operand. Behind `isPremium &&` it would be skipped for free
  // options, and hooks must not be called conditionally.
  const isLocked = !useQuery(ownsCustomPremium) && isPremium
  if (!isShown) return null
  // Built even when the option is locked, since a locked switch can still be pressed.
  // `withPremium` then decides what becomes of the change; options without `isPremium` are
  // dispatched directly.
  const change = setValues({[setting]: !isOn})
  return (
    <ThemedSwitch
      title={strings[title]}
      description={isLocked ? strings.premium_custom_games_required : info && strings[info]}
      value={isOn}
      onValueChange={() => dispatch(isPremium ? withPremium(change) : change)}
    />
  )
}

const setPassword = (password: string) => edit(settings => settings.withPassword(password))
/**
 * Turning the password off takes effect at once. Turning it on merely opens a dialog: the settings
 * change when that calls `passwordEntered`, and until then the switch stays off.
 */
const togglePassword = (): Operation => (dispatch, getState) => {
  // Asks for `hasPassword` instead of the password itself, because settings that come from the
  // lobby can say that there is one without telling which.
  if (lobbyEditorGameSettings(getState()).hasPassword) return dispatch(setPassword(''))
  const passwordEntered = (password: string) => dispatch(setPassword(password))
  dispatch(showModal(MODAL_CUSTOM_GAME_PASSWORD, {passwordEntered}))
}
/**
 * Reads the state when the row is tapped, so the languages and the marked one fit the settings of
 * that moment.
 */
const chooseLanguage = (): Operation => (dispatch, getState) => {
  const state = getState()
  const {language: chosen, assassinsConvention} = lobbyEditorGameSettings(state)
  // Starts from the languages of the custom game modes on offer. With `assassinsConvention` on,
  // those outside `conventionLanguages` are dropped; with it off the filter lets everything pass.
  const languages = languagesToChoose(offeredGameModes(GameModeCategory.CUSTOM)(state), undefined).filter(
    language => !assassinsConvention || conventionLanguages(state).includes(language),
  )
  dispatch(
    showModal(MODAL_GAME_LANGUAGE, {
      languages,
      chosen,
      choose: language => dispatch(setValues({language})),
    }),
  )
}

/**
 * Whether the part is unfolded is read from the store and not from local state, so it outlasts
 * this component.
 */
export function FurtherSettings({gameIsActive}: {readonly gameIsActive: boolean}) {
  const dispatch = useDispatch()
  const isOpen = useQuery(showCustomGamesMoreSettings)
  // The defaults serve the display: a game without a language shows the flag for `en`, one without
  // a level shows 0, and neither is written back until the host chooses something.
  const {hasPassword, password, language = 'en', minLevel = 0, gameServerBaseUrl} = useQuery(lobbyEditorGameSettings)
  // An active game gets no choice of region, whatever `asianServersActive` says.
  const hasRegions = useQuery(asianServersActive) && !gameIsActive
  // The key of a tab is the base URL of the server, so the chosen key can go into
  // `gameServerBaseUrl` as it is.
  const region = (key: string, name: string) => ({key, title: strings.formatString(strings.common_server_region, name)})
  const switches = (options: readonly Option[]) =>
    options.map(option => <OptionSwitch key={option.setting} option={option} />)
  return (
    <>
      <MainButton
        title={isOpen ? strings.custom_games_fewer_settings : strings.custom_games_more_settings}
        icon={{name: isOpen ? 'angle-up' : 'angle-down'}}
        aria-expanded={isOpen}
        onPress={() => dispatch(showMoreSettings(!isOpen))}
      />
      {isOpen && (
        <>
          <Section title={strings.custom_games_who_joins}>
            <Touchable onPress={() => dispatch(chooseLanguage())} style={styles.row}>
              <ThemedText style={styles.fill}>{strings.common_language}</ThemedText>
              <Flag language={language} size={36} isLanguage />
              <ThemedIcon name="angle-down" size={14} />
            </Touchable>
            {hasRegions && (
              <Tabs
                tabs={[
                  region(config.api.gamesUrl, strings.common_europe),
                  region(config.api.gamesUrlAsia, strings.common_asia),
                ]}
                value={gameServerBaseUrl}
                onChange={url => dispatch(setValues({gameServerBaseUrl: url}))}
              />
            )}
            <ThemedSwitch
              title={strings.common_password}
              description={
                password
                  ? strings.formatString(strings.custom_games_password_is, password)
                  : strings.custom_games_password_info
              }
              value={!!hasPassword}
              onValueChange={() => dispatch(togglePassword())}
            />
            {switches(accessOptions)}
            <NumberSetting
              title={strings.custom_games_min_level}
              describe={level => labelled(strings.custom_games_min_level, level)}
              value={minLevel}
              min={0}
              max={MAX_MIN_LEVEL}
              onChange={level => dispatch(setValues({minLevel: level}))}
            />
          </Section>
          <Section title={strings.custom_games_rules}>
            {switches(ruleOptions)}
            <BlockedAbilities />
          </Section>
        </>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  row: {minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 8},
  fill: {flex: 1},
})
