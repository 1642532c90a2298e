/*
 * Puts the role's buttons into the control bar: either one for the combined storm, or one each for
 * shuffling and hiding votes, with a third for clearing the chat if its own flag is on. The
 * buttons hold no rules themselves; each is handed an ability from the role's state, which says
 * when it can be used and what is sent.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews} from '~/game/roles/kit/role'
import {clearChat, hideVotes, shuffle, storm} from '~/game/roles/stormWolf/state'
import {featureFlag} from '~/settings/featureFlags/state'

function StormWolfControlBarItems() {
  const isCombined = useQuery(featureFlag('stormWolfCombinedAbilityBuffActive'))
  // Read before the early return below, since React needs the same hooks in the same order at each
  // render. With the combined ability on, its value has no effect.
  const canClearChat = useQuery(featureFlag('stormWolfEvilAndFogActive'))
  if (isCombined)
    return <AbilityButton ability={storm} image="storm_wolf_action_button" label={strings.role_storm_wolf_storm} />
  return (
    <>
      <AbilityButton ability={shuffle} image="storm_wolf_action_button" label={strings.common_shuffle} />
      <AbilityButton
        ability={hideVotes}
        image="storm_wolf_hide_roles_small"
        label={strings.storm_wolf_hide_votes_hint_title}
      />
      {canClearChat && (
        <AbilityButton
          ability={clearChat}
          image="storm_wolf_clear_chat"
          label={strings.storm_wolf_clear_chat_hint_title}
        />
      )}
    </>
  )
}

export const stormWolf: RoleViews = {controlItem: StormWolfControlBarItems}
