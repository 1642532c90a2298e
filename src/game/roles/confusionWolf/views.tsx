/*
 * Gives the confusion wolf a single button for hiding the night's kills. There is nothing to draw
 * on the seats, because the ability takes no target and is confirmed in a question.
 */
import {strings} from '~/base/texts/strings'
import {hideNightKills} from '~/game/roles/confusionWolf/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews} from '~/game/roles/kit/role'
import {introIds} from '~/intros/ids'

const ConfusionWolfControlBarItem = () => (
  <AbilityButton
    ability={hideNightKills}
    image="confusion_wolf_action_button"
    label={strings.werewolf_confusion_wolf_hide_night_kills_title}
    caption={strings.role_confusion_wolf_caption}
    introId={introIds.CONFUSION_WOLF_HIDE_NIGHT_KILLS}
  />
)

export const confusionWolf: RoleViews = {controlItem: ConfusionWolfControlBarItem}
