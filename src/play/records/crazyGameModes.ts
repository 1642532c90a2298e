/** The special rules that a custom game can run with. */
import {strings, type TextKey} from '~/base/texts/strings'

/**
 * Keeps keys instead of finished texts: `name` and `description` look into `strings` at each read,
 * so nothing is translated when the constants below are built at module load.
 */
class CrazyGameMode {
  readonly id: string
  readonly iconName: string | undefined
  private readonly nameKey: TextKey
  private readonly descriptionKey: TextKey | undefined
  constructor({
    id,
    nameKey,
    descriptionKey,
    iconName,
  }: {
    id: string
    nameKey: TextKey
    descriptionKey?: TextKey
    iconName?: string
  }) {
    this.id = id
    this.nameKey = nameKey
    this.descriptionKey = descriptionKey
    this.iconName = iconName
  }
  get name() {
    return strings[this.nameKey]
  }
  get description() {
    // Undefined for a mode built without a `descriptionKey`, as `DEFAULT` is.
    return this.descriptionKey && strings[this.descriptionKey]
  }
}

const DEFAULT = new CrazyGameMode({id: 'default', nameKey: 'common_default'})
const ROW_WARS = new CrazyGameMode({
  id: 'rows-wars',
  nameKey: 'crazy_game_mode_row_wars',
  descriptionKey: 'crazy_game_mode_row_wars_info',
  iconName: 'line-columns',
})
const ALL_COUPLED = new CrazyGameMode({
  id: 'couple-all',
  nameKey: 'crazy_game_mode_all_coupled',
  descriptionKey: 'crazy_game_mode_all_coupled_info',
  iconName: 'kiss-wink-heart',
})
const MANDATORY_VOTE = new CrazyGameMode({
  id: 'mandatory-vote',
  nameKey: 'crazy_game_mode_mandatory_vote',
  descriptionKey: 'crazy_game_mode_mandatory_vote_info',
  iconName: 'hand-point-right',
})
/**
 * Stays out of the list below until `enable` adds it; the constant itself can be used at any time.
 */
const UNLEASHED_ELEMENTS = new CrazyGameMode({
  id: 'unleashed-elements',
  nameKey: 'crazy_game_mode_unleashed_elements',
  descriptionKey: 'crazy_game_mode_unleashed-elements_info',
  iconName: 'cloud-sun-rain',
})

/** What is offered. It only grows: a game may still run under rules that are no longer enabled. */
const ALL_GAME_MODES = [DEFAULT, ROW_WARS, ALL_COUPLED, MANDATORY_VOTE]

export const CrazyGameModes = {
  DEFAULT,
  ROW_WARS,
  ALL_COUPLED,
  MANDATORY_VOTE,
  UNLEASHED_ELEMENTS,
  ALL_GAME_MODES: ALL_GAME_MODES as readonly CrazyGameMode[],
  // Searches the list and not the constants, so 'unleashed-elements' gives undefined before it is
  // enabled, as does an undefined or unknown id.
  findCrazyGameModeById: (id: string | undefined) => ALL_GAME_MODES.find(mode => mode.id === id),
  /** Called with the ids that the feature flags enable, each time they arrive. */
  enable(ids: readonly string[] = []) {
    // The second check keeps repeated calls from adding the mode twice: two calls with its id take
    // the list from 4 entries to 5, not 6. Other ids change nothing, and an empty list removes
    // nothing.
    if (ids.includes(UNLEASHED_ELEMENTS.id) && !ALL_GAME_MODES.includes(UNLEASHED_ELEMENTS))
      ALL_GAME_MODES.push(UNLEASHED_ELEMENTS)
  },
}
