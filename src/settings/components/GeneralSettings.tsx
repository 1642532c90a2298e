/*
 * Draws the settings that hold outside a game as well: sound, dark mode, hints and notifications.
 * Plain on-off settings are rows for SettingSwitches, while sound and dark mode have components of
 * their own because a change there must also reach the sound manager or the theme. Volume is
 * shared by effects and music: it stores the number on release and leaves the audible part to the
 * callbacks of its caller.
 */
import {View} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {strings} from '~/base/texts/strings'
import {ownsDarkMode} from '~/inventory/state/inventory'
import {isWeb} from '~/platform/checks'
import {Section, SettingSwitches, type SettingRow} from '~/settings/components/Switches'
import {featureFlag} from '~/settings/featureFlags/state'
import {changeSettings, setBackgroundMusic, setLegacyMusic} from '~/settings/operations'
import {setting} from '~/settings/state'
import {ThemedSwitch} from '~/ui/inputs/CheckBox'
import {ThemedSlider} from '~/ui/inputs/Slider'
import {useTheme} from '~/ui/theme'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Unlike the news below, these rows are offered on every platform.
 */
const help: readonly SettingRow[] = [
  {name: 'showIntros', title: 'settings_show_intros'},
  {name: 'showRoleHints', title: 'settings_show_role_hints'},
]
/**
 * The whole section is left out on the web, so the rows need no `when` of their own.
 */
const news: readonly SettingRow[] = [
  {name: 'dailyRewardNotifications', title: 'settings_news_daily_reward'},
  {name: 'newQuickGameRolesNotifications', title: 'settings_news_quick_roles'},
  {name: 'newAdvancedGameRolesNotifications', title: 'settings_news_advanced_roles'},
  {name: 'newRankedGameRolesNotifications', title: 'settings_news_ranked_roles'},
  {name: 'rankedSeasonNotifications', title: 'settings_news_ranked_season'},
  {name: 'battlePassSeasonNotifications', title: 'settings_news_battle_pass'},
]

/** What holds everywhere: sound, looks, help, and on phones the news. */
export const GeneralSettings = ({hideSound}: {hideSound?: boolean | undefined}) => (
  <>
    {!hideSound && (
      <Section title="settings_sound">
        <SoundSettings />
      </Section>
    )}
    <Section title="settings_looks">
      <DarkModeSwitch />
      <SettingSwitches rows={[{name: 'animateChatEmojis', title: 'settings_animate_chat_emojis'}]} />
    </Section>
    <Section title="settings_help">
      <SettingSwitches rows={help} />
    </Section>
    {!isWeb() && (
      <Section title="settings_news">
        <SettingSwitches rows={news} />
      </Section>
    )}
  </>
)

/**
 * Each volume slider is mounted only while its switch is on, and the choice of legacy music needs
 * both the music and its flag. Turning the music off hides the slider and the legacy switch
 * without touching the stored volume or the stored legacy choice.
 */
function SoundSettings() {
  const dispatch = useDispatch()
  // Music and legacy music are changed through operations of their own, whereas the effects switch
  // writes its setting directly with changeSettings. Keep to those operations when adding another
  // control for the music.
  const music = useQuery(setting('backgroundMusic'))
  const legacy = useQuery(setting('legacyMusic'))
  const canBeLegacy = useQuery(featureFlag('legacyMusicEnabled'))
  const effects = useQuery(setting('soundEffects'))
  // The two sliders give their sound differently. Music is already playing, so `slide` passes each
  // new volume to the manager during the drag; effects are silent until triggered, so `done` plays
  // one tap as a sample after release.
  return (
    <>
      <ThemedSwitch
        title={strings.settings_sound_effects}
        value={!!effects}
        onValueChange={soundEffects => void dispatch(changeSettings({soundEffects}))}
      />
      {effects && (
        <Volume
          name="soundEffectVolume"
          title={strings.settings_sound_effects_volume}
          done={() => void SoundEffectsManager.playEffect(SOUNDS.TAP)}
        />
      )}
      <ThemedSwitch
        title={strings.settings_music}
        value={!!music}
        onValueChange={next => void dispatch(setBackgroundMusic(next))}
      />
      {music && (
        <Volume
          name="musicVolume"
          title={strings.settings_music_volume}
          slide={volume => SoundEffectsManager.changeMusicVolume(volume)}
        />
      )}
      {music && canBeLegacy && (
        <ThemedSwitch
          title={strings.settings_legacy_music}
          value={!!legacy}
          onValueChange={next => void dispatch(setLegacyMusic(next))}
        />
      )}
    </>
  )
}

interface VolumeProps {
  /**
   * Limited to the two numeric settings, because the name serves both as the key that is read and
   * as the key that is written.
   */
  name: 'soundEffectVolume' | 'musicVolume'
  title: string
  /** Heard while the thumb moves. */
  slide?: (volume: number) => void
  /**
   * Called after the new volume has been handed to the settings and that operation has finished.
   */
  done?: () => void
}
/**
 * The thumb moves from 1 up to the configured maximum, so it cannot reach silence; that is what
 * the switch above it is for. `slide` may run many times in one drag, `store` once at its end.
 */
function Volume({name, title, slide, done}: VolumeProps) {
  const dispatch = useDispatch()
  const store = async (volume: number) => {
    // Awaited so that the sample in `done` comes after the change and is not played at the
    // previous volume. The computed key writes just one setting: `musicVolume` at 4 becomes
    // {musicVolume: 4}.
    await dispatch(changeSettings({[name]: volume}))
    done?.()
  }
  // useQuery stands inside the markup but runs on each render without a condition, as hooks must.
  return (
    <View style={{paddingHorizontal: 15, paddingBottom: 6}}>
      <ThemedSlider
        accessibilityLabel={title}
        value={useQuery(setting(name))}
        minimumValue={1}
        maximumValue={config.soundVolumeMax}
        step={1}
        onValueChange={slide}
        onSlidingComplete={volume => void store(volume)}
      />
    </View>
  )
}

/** Bought once, or free for everybody. Who has it can always switch it off. */
function DarkModeSwitch() {
  // The hooks all run before the decision whether to draw anything, so their order stays the same
  // when the switch appears or disappears.
  const dispatch = useDispatch()
  const {setIsDark} = useTheme()
  const darkMode = useQuery(setting('darkMode'))
  const owned = useQuery(ownsDarkMode)
  const free = useQuery(featureFlag('freeDarkModeActive'))
  // The theme is told first, so the look does not wait for the setting to be stored. Both calls
  // are needed: the theme changes the present screen, the setting is what the switch itself shows.
  const choose = (next: boolean) => {
    setIsDark(next)
    void dispatch(changeSettings({darkMode: next}))
  }
  // `darkMode` is part of the condition for players who neither own it nor have it free any more.
  // If the free period ends while it is on, the switch remains; once they turn it off, all three
  // are false and it disappears.
  return (
    (owned || free || darkMode) && (
      <ThemedSwitch title={strings.settings_dark_mode} value={!!darkMode} onValueChange={choose} />
    )
  )
}
