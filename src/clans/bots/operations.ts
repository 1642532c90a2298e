import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {botApi} from '~/clans/bots/api'
import type {PlayerBotForClan} from '~/clans/bots/records'
import {clanBotsSet, ownBotSet, KEY_CLAN_PLAYER_BOTS} from '~/clans/bots/state'
import {attempt, forClan, type Attempt} from '~/clans/operations/ownClan'

export const getOwnPlayerBot = (): Attempt => dispatch =>
  succeeds(async () => dispatch(ownBotSet({playerBot: await forAccount(botApi.getOwnBot())})))

export const resetApiToken = () =>
  attempt(async dispatch => dispatch(ownBotSet({playerBot: await forAccount(botApi.resetApiToken())})))

const storeBots =
  (request: () => Promise<readonly PlayerBotForClan[]>): Operation<Promise<unknown>> =>
  dispatch =>
    dispatch(forClan(request(), clanPlayerBots => dispatch(clanBotsSet({clanPlayerBots}))))

export const getClanBots = (): Attempt => dispatch => succeeds(() => dispatch(storeBots(botApi.getClanBots)))

/** Resolves to whether the clan lists the bot afterwards. */
export const addClanBot =
  (playerBotId: string): Attempt =>
  async (dispatch, getState) =>
    (await succeeds(() => dispatch(storeBots(() => botApi.addClanBot({playerBotId}))))) &&
    KEY_CLAN_PLAYER_BOTS(getState()).some(bot => bot.playerBotId === playerBotId)

export const removeClanBot = (playerBotId: string) => attempt(storeBots(() => botApi.removeClanBot({playerBotId})))
