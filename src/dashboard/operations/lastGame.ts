/** Offers the way back into a game that still runs. */
import {PlatformServices} from '~/platform/current'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {loadLastGame} from '~/play/operations/gameModes'
import {modeSelectors} from '~/play/state/modes'
import {playerSelectors} from '~/core/state/ownPlayer'
import {roleIconSelectors} from '~/inventory/state/roleIcons'
import {questionAsked} from '~/dashboard/state'
import {rejoinGame} from '~/play/operations/lastGame'

const about: Operation<{msg: string; hintImage: unknown}> = (_, getState) => {
  const state = getState()
  const role = modeSelectors.lastGameRole(state)
  if (modeSelectors.lastGameIsDrafting(state))
    return {
      msg: strings.rejoin_game_drafting_msg,
      hintImage: PlatformServices.createImageSource('icon_random_all_filled', 'png'),
    }
  if (modeSelectors.lastGameDead(state))
    return {msg: strings.rejoin_game_dead_msg, hintImage: playerSelectors.ownAvatar(state)?.gravestone?.imageSrc}
  return {
    msg: strings.rejoin_game_msg,
    hintImage:
      role &&
      (roleIconSelectors.roleIdToEquippedRoleIconMap(state).get(role.id)?.roleIconImage?.imageSrc ??
        role.pngIconFilledSource),
  }
}
export const askToRejoin = (): Operation => dispatch => {
  dispatch(
    questionAsked({
      question: {
        id: 'rejoin',
        ...dispatch(about),
        positiveBtnText: strings.rejoin_game_confirm,
        handlePositive: () => dispatch(rejoinGame()),
        negativeBtnText: strings.common_cancel,
        handleNegativeOnBackgroundTouch: true,
      },
    }),
  )
}

/** Each time home opens. A seat that is kept for the player goes first. */
export const checkLastGame = (): Operation<Promise<void>> => async (dispatch, getState) => {
  if (!modeSelectors.reservedHeroGame(getState())?.gameId && (await dispatch(loadLastGame()))) dispatch(askToRejoin())
}
