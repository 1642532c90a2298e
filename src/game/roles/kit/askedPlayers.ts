/** For questions whose answer comes with the role's next state, and that show nothing until then. */
import {get, sameItems, set, type ActionCreator} from '~/base/store'
import {listedIn, matchingAll} from '~/game/roles/kit/targets'
import {NO_IDS} from '~/game/state/lists'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {game} from '~/game/state/slice'

/** Remembers whom the server has been asked about, so that another tap on them does not use up a second question. */
export function askedPlayers(role: string, answer: ActionCreator<any>) {
  const KEY_ASKED_IDS = game.key(`${role}-asked-ids`, NO_IDS, sameItems)
  const KEY_ASKED_DAY = game.key<number>(`${role}-asked-day`)
  const isCurrent = isToday(KEY_ASKED_DAY)
  const asked = game.on<{playerId: string}>(`${role.toUpperCase().replaceAll('-', '_')}_ASKED`, (state, {playerId}) => {
    const today = get(state, KEY_DAY)
    const earlierIds = get(state, KEY_ASKED_DAY) === today ? get(state, KEY_ASKED_IDS) : NO_IDS
    return set(set(state, KEY_ASKED_DAY, today), KEY_ASKED_IDS, [...earlierIds, playerId])
  })
  game.also(answer, state => set(state, KEY_ASKED_IDS, NO_IDS))
  return {asked, isAsked: matchingAll(listedIn(KEY_ASKED_IDS), () => isCurrent)}
}
