/*
 * Shows the settings of a custom game as tags and role tiles, without any way to change them.
 * `changedSettings` collects the tags for whatever departs from the defaults, and `GameSummary`
 * draws them after the times and the XP tag. Only a custom random role can be pressed; it opens
 * its dialog for reading.
 */
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RoleTile, Wrap} from '~/customgames/components/pieces'
import {MODAL_ADD_CUSTOM_RANDOM_ROLE} from '~/customgames/dialogIds'
import {modesOf, ruleOptions} from '~/customgames/editor/options'
import {timesText, USUAL_PLAYER_COUNT, type GameSettings} from '~/customgames/records'
import {CustomRandomRole} from '~/play/records/customRandomRole'
import {Tag} from '~/ui/indicators/Tag'
import {ThemedText} from '~/ui/Text'
import type {GlyphName} from '~assets/out/glyphs'

/** What differs from a new custom game, in which only talismans are on. */
function changedSettings(settings: GameSettings) {
  const changed: {icon: GlyphName; text: string}[] = modesOf(settings).map(({icon, title}) => ({
    icon,
    text: strings[title],
  }))
  // A rule gets a tag only when it departs from its default. Talismans switched off give a "ban"
  // tag, any other rule switched on gives a "check" tag, and talismans left on give none.
  for (const {setting, title} of ruleOptions) {
    // A setting that is missing counts as off.
    const isOn = !!settings[setting]
    if (isOn !== (setting === 'talismansEnabled')) changed.push({icon: isOn ? 'check' : 'ban', text: strings[title]})
  }
  // When role cards are off altogether, the number of blocked abilities adds nothing, so it counts
  // as 0 and gets no tag.
  const blocked = settings.roleCardsDisabled ? 0 : settings.disabledRoleCardAbilities?.length
  if (blocked) changed.push({icon: 'ban', text: labelled(strings.custom_games_blocked_abilities, blocked)})
  const count = settings.getMaxPlayerCount()
  if (count !== USUAL_PLAYER_COUNT)
    changed.push({icon: 'users', text: strings.formatString(strings.custom_games_x_players, count)})
  // A level of 0 or none at all means no limit worth showing.
  if (settings.minLevel) changed.push({icon: 'star', text: labelled(strings.custom_games_min_level, settings.minLevel)})
  return changed
}

/** A game's settings for those who cannot change them. */
export function GameSummary({settings}: {readonly settings: GameSettings}) {
  const dispatch = useDispatch()
  const changed = changedSettings(settings)
  // Returns a handler bound to one role, so each tile opens its own.
  const show = (customRole: CustomRandomRole) => () =>
    dispatch(showModal(MODAL_ADD_CUSTOM_RANDOM_ROLE, {customRole, readOnly: true}))
  // The note about no settings depends on `changed` alone, so it can stand below the tags for
  // times and XP. Tags are keyed by their text, which therefore has to differ; tiles are keyed by
  // position, so the same role may occur twice.
  return (
    <View style={styles.summary}>
      {settings.hasPinnedMessage && (
        <ThemedText>{labelled(strings.custom_games_pinned_message, settings.pinnedMessage ?? '')}</ThemedText>
      )}
      <Wrap>
        <Tag icon="clock" text={timesText(settings)} />
        {settings.regularXp && <Tag icon="star" text={strings.custom_games_xp_short} />}
        {changed.map(chip => (
          <Tag key={chip.text} {...chip} />
        ))}
      </Wrap>
      {!changed.length && <ThemedText secondary>{strings.custom_game_no_settings}</ThemedText>}
      <Wrap>
        {settings.roles.map((role, index) => (
          <RoleTile
            key={index}
            role={role}
            isInGrid
            onPress={role instanceof CustomRandomRole ? show(role) : undefined}
          />
        ))}
      </Wrap>
    </View>
  )
}

const styles = StyleSheet.create({summary: {gap: 10}})
