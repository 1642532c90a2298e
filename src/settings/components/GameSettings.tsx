/*
 * Draws the settings that concern a game, as tables of rows grouped under headings. Each row names
 * a setting, its title and sometimes a query that decides whether it is offered; SettingSwitches
 * turns the rows into switches that read and write the settings store. The avatar scale is a
 * number, so it has a slider of its own, which keeps the value under the thumb locally and stores
 * it on release.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {isWeb} from '~/platform/checks'
import {Section, SettingSwitches, type SettingRow} from '~/settings/components/Switches'
import {featureFlag} from '~/settings/featureFlags/state'
import {changeSettings} from '~/settings/operations'
import {setting} from '~/settings/state'
import {ShowDetails} from '~/ui/buttons/ShowDetails'
import {ThemedSlider} from '~/ui/inputs/Slider'
import {ThemedText} from '~/ui/Text'

/**
 * These are queries, not values: nothing is read here at import. SettingSwitch asks them while it
 * draws, so a row comes or goes when a newly loaded answer changes its flag.
 */
const season41QOLEnabled = featureFlag('season41QOLEnabled')
const chatBubblesEnabled = featureFlag('chatBubblesEnabled')
const season33QOLEnabled = featureFlag('season33QOLEnabled')
const bandedRowColorsEnabled = featureFlag('bandedRowColorsEnabled')
/**
 * A query like the flags, though it ignores the state. It has to stay a function, because `when`
 * is called with the state.
 */
const onPhones = () => !isWeb()

/**
 * The order here is the order on the screen. A row without `when` is offered everywhere.
 */
const table: readonly SettingRow[] = [
  {name: 'webInverseLayout', title: 'settings_invert_layout', when: isWeb},
  {name: 'webHideRoleNames', title: 'settings_web_hide_role_names', when: isWeb},
  {name: 'showWerewolfRolesOnGameGrid', title: 'show_werewolf_roles_instead_paw'},
  {name: 'cosmeticsShowRoleIcons', title: 'settings_role_icons', when: season33QOLEnabled},
  {name: 'cosmeticsShowGravestones', title: 'settings_grave_stones', when: season33QOLEnabled},
]
const chat: readonly SettingRow[] = [
  {name: 'highlightOnPing', title: 'settings_highlight_on_ping'},
  {name: 'hidePlayerNames', title: 'settings_hide_player_names'},
  {name: 'chatBubbleEnabled', title: 'settings_chat_bubbles', when: chatBubblesEnabled},
  {name: 'bandedRowColorsEnabled', title: 'settings_banded_row_colors', when: bandedRowColorsEnabled},
]
/**
 * Vibration is offered on phones only, so on the web these two rows are left out while their
 * stored values stay as they are.
 */
const course: readonly SettingRow[] = [
  {name: 'showDeadOverlay', title: 'settings_show_dead_overlay'},
  {name: 'confirmLeaveGameLobby', title: 'settings_confirm_leave_game_in_lobby'},
  {name: 'vibrateOnGameStart', title: 'settings_vibrate_on_game_start', when: onPhones},
  {name: 'vibrateOnGameEnd', title: 'settings_vibrate_on_game_end', when: onPhones},
  {name: 'dodgeBlockedPlayers', title: 'doge_games_w_blocked_players', when: season41QOLEnabled},
]
/**
 * These rows sit inside ShowDetails, apart from the other sections, and are folded away at first.
 */
const animations: readonly SettingRow[] = [
  {name: 'showRedFlashOnOwnDeath', title: 'settings_red_flash_on_own_death'},
  {name: 'showEmojisAnimations', title: 'settings_show_emojis_animations'},
  {name: 'showRoseAnimations', title: 'settings_show_rose_animations'},
  {name: 'showDeathAnimations', title: 'settings_show_death_animations'},
  {name: 'showHeroAnimation', title: 'settings_animation_hero', when: season33QOLEnabled},
  {name: 'fadeInAvatars', title: 'settings_avatar_fade_in'},
]

/** What the player sees of a game. */
export function GameSettings({inGame}: {inGame?: boolean | undefined}) {
  // Whether the animations are unfolded is kept here and not stored, so they are folded again the
  // next time the page is mounted.
  const [open, setOpen] = useState(false)
  return (
    <>
      <Section title="settings_village">
        {inGame && isWeb() && <AvatarScale />}
        <SettingSwitches rows={table} />
      </Section>
      <Section title="common_chat">
        <SettingSwitches rows={chat} />
      </Section>
      <Section title="settings_course">
        <SettingSwitches rows={course} />
      </Section>
      <ShowDetails
        type="GAME_ANIMATIONS"
        title={strings.settings_animations}
        show={open}
        toggle={() => setOpen(!open)}
        containerStyle={{paddingTop: 18}}
        titleStyle={{fontSize: 16}}
      >
        <View style={{paddingStart: 14}}>
          <SettingSwitches rows={animations} />
        </View>
      </ShowDetails>
    </>
  )
}

/**
 * Two values work together: `stored` is what the settings hold, `held` is where the thumb is
 * during a drag. With 0.8 stored and the thumb at 1.2, the label reads 1.2 while the slider is
 * still given 0.8; on release `held` is cleared and 1.2 goes to the settings.
 */
function AvatarScale() {
  const dispatch = useDispatch()
  // 0.8 stands in until a scale has been stored. It must lie between the minimum and maximum of
  // the slider below.
  const stored = useQuery(setting('webAvatarScale')) ?? 0.8
  const [held, setHeld] = useState<number>()
  const choose = (webAvatarScale: number) => {
    // Without this the label would go on showing the dragged number and no longer follow the
    // stored one.
    setHeld(undefined)
    void dispatch(changeSettings({webAvatarScale}))
  }
  // The range 0.5 to 1.5 in steps of 0.1 gives eleven positions. toFixed(1) keeps floating point
  // remainders out of the label, so that 0.7999999 reads 0.8.
  return (
    <View style={{paddingTop: 10}}>
      <View style={{flexDirection: 'row', justifyContent: 'space-between'}}>
        <ThemedText>{strings.settings_web_avatar_scale}</ThemedText>
        <ThemedText secondary>{(held ?? stored).toFixed(1)}</ThemedText>
      </View>
      <View style={{paddingHorizontal: 13}}>
        <ThemedSlider
          accessibilityLabel={strings.settings_web_avatar_scale}
          value={stored}
          minimumValue={0.5}
          maximumValue={1.5}
          step={0.1}
          onValueChange={setHeld}
          onSlidingComplete={choose}
        />
      </View>
    </View>
  )
}
