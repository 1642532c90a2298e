/*
 * Puts a game mode id into words by splitting it into category and language, naming the category
 * and adding the language where the servers list several.
 */
import {strings} from '~/base/texts/strings'
import type {ActiveGameModes} from '~/play/records/activeGameModes'
import {GameModeCategory, gameModeToGameModeCategory, gameModeToLanguage} from '~/play/records/gameModes'

export type ActiveModes = ActiveGameModes['activeGameModes']

export function categoryName(category: string | undefined, active: ActiveModes) {
  if (!category) return strings.common_not_known
  const key = GameModeCategory.categoryNameMap[category]
  // The servers' name wins, then the app's own text, then the bare id: 'sandbox' has no entry in
  // the map and shows as it is unless the servers name it.
  return active[category]?.gameModeName ?? (key ? strings[key] : category)
}

/** "Game mode: Quick game (EN)". The language is named only where there is a choice of them. */
export function gameModeText(gameMode: string | undefined, active: ActiveModes) {
  const category = gameModeToGameModeCategory(gameMode)
  const text = strings.formatString(strings.friend_invite_notification_game_mode, categoryName(category, active))
  // A category that is not active counts as having 0 languages, so its language is not shown.
  const hasLanguages =
    category !== GameModeCategory.CUSTOM && (active[category ?? '']?.languageGameModes.length ?? 0) > 1
  return hasLanguages ? `${text} (${gameModeToLanguage(gameMode)?.toUpperCase()})` : text
}
