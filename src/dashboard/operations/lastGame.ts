/** Offers the way back into a game that still runs. */
import {pictureSource} from '~/base/pictures'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {
  KEY_GAME_ELSEWHERE,
  KEY_LAST_GAME,
  KEY_LAST_GAME_DEAD,
  KEY_LAST_GAME_DRAFTING,
  KEY_LAST_GAME_ROLE,
  KEY_RESERVED_HERO_GAME,
} from '~/play/state/modes'
import {ownPlayerAvatar} from '~/core/state/ownPlayer'
import {shownRoleIconByRole} from '~/inventory/state/roleIcons'
import {questionAnswered, questionAsked} from '~/dashboard/state'
import {rejoinGame} from '~/play/operations/lastGame'

/**
 * The question is asked and withdrawn under this one id. With two different ids,
 * withdrawRejoinQuestion would not name the question that askToRejoin has put in the queue.
 */
const REJOIN = 'rejoin'

/**
 * Picks text and picture from the state at the moment of the call. The order matters: a draft goes
 * before a dead player, and the question whether the game runs elsewhere counts when neither
 * holds.
 */
const about: Operation<{msg: string; hintImage: unknown}> = (_, getState) => {
  const state = getState()
  const role = KEY_LAST_GAME_ROLE(state)
  const game = KEY_LAST_GAME(state)?.gameIdAndServerUrl
  // Without a last game the first check ends the comparison, as reading gameId from nothing would
  // throw.
  const isElsewhere = !!game && game.gameId === KEY_GAME_ELSEWHERE(state)
  if (KEY_LAST_GAME_DRAFTING(state))
    return {
      msg: strings.rejoin_game_drafting_msg,
      hintImage: pictureSource('icon_random_all_filled'),
    }
  if (KEY_LAST_GAME_DEAD(state))
    return {msg: strings.rejoin_game_dead_msg, hintImage: ownPlayerAvatar(state)?.gravestone?.imageSrc}
  // The icon that is shown for the role goes first, then the role's own filled one. Without a role
  // the picture stays empty.
  return {
    msg: isElsewhere ? strings.rejoin_game_elsewhere_msg : strings.rejoin_game_msg,
    hintImage: role && (shownRoleIconByRole(state).get(role.id)?.roleIconImage?.imageSrc ?? role.pngIconFilledSource),
  }
}
/**
 * The wording is worked out once, here. A question that already waits keeps its text even if the
 * game's state changes meanwhile.
 */
export const askToRejoin = (): Operation => dispatch => {
  dispatch(
    questionAsked({
      question: {
        id: REJOIN,
        ...dispatch(about),
        positiveBtnText: strings.rejoin_game_confirm,
        handlePositive: () => dispatch(rejoinGame()),
        negativeBtnText: strings.rejoin_game_not_now,
      },
    }),
  )
}

/** Takes the question out of the queue, and off the screen if it is shown. */
export const withdrawRejoinQuestion = () => questionAnswered({id: REJOIN})

/** A seat that is kept for the player goes first. */
export const findLastGame =
  (load: Operation<unknown>): Operation =>
  (dispatch, getState) => {
    if (!KEY_RESERVED_HERO_GAME(getState())?.gameId) void dispatch(load)
  }
