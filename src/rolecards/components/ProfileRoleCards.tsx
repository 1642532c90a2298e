/*
 * Shows the equipped cards of the player on a profile, choosing the source of the cards by whose
 * profile it is.
 */
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import type {ShownProfile} from '~/profile/sections/shownProfile'
import {CardRow} from '~/rolecards/components/CardRow'
import {equippedRoleCards} from '~/rolecards/state/collection'
import {KEY_EQUIPPED_ROLE_CARDS_FOR_PLAYERS, NO_CARDS, type Cards} from '~/rolecards/state/keys'

/**
 * The own cards come from the collection, another player's from a map by player id. A player with
 * no entry there gets the shared `NO_CARDS`, not a new array per read.
 */
export const equippedCardsOf =
  ({player, isSelf}: ShownProfile): Query<Cards> =>
  state =>
    isSelf ? equippedRoleCards(state) : (KEY_EQUIPPED_ROLE_CARDS_FOR_PLAYERS(state)[player.id ?? ''] ?? NO_CARDS)

export function ProfileRoleCards(profile: ShownProfile) {
  const cards = useQuery(equippedCardsOf(profile))
  return <CardRow cards={cards} hideEquippedBanner hideOwnRoleIcon={!profile.isSelf} />
}
