/*
 * Runs the bot requests and puts their answers into the store, where the dialogs read them.
 * Changes go through carryOut with a reload and a test on the state that tells whether the change
 * has happened.
 */
import {inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import type {Operation, Query} from '~/base/store'
import {botApi} from '~/clans/bots/api'
import type {PlayerBot, PlayerBotForClan} from '~/clans/bots/records'
import {clanBotsSet, ownBotSet, KEY_CLAN_PLAYER_BOTS, KEY_OWN_PLAYER_BOT} from '~/clans/bots/state'
import {attempt, forClan, type Attempt} from '~/clans/operations/ownClan'

/**
 * Shared by loading and resetting, so that their answers are ordered against each other; an
 * inOrder() for each call could not do that.
 */
const ownBots = inOrder()
/**
 * A reset passes a fresh load as onOvertaken; the load itself passes nothing, so it cannot set off
 * further loads.
 */
const storeOwnBot =
  (request: () => Promise<PlayerBot | undefined>, onOvertaken?: Operation<unknown>): Operation<Promise<unknown>> =>
  dispatch =>
    ownBots(request(), playerBot => dispatch(ownBotSet({playerBot})), onOvertaken && (() => dispatch(onOvertaken)))
export const getOwnPlayerBot = (): Attempt => dispatch => succeeds(() => dispatch(storeOwnBot(botApi.getOwnBot)))

export const resetApiToken = () =>
  attempt(
    carryOut({
      id: 'reset bot token',
      request: storeOwnBot(botApi.resetApiToken, getOwnPlayerBot()),
      reload: getOwnPlayerBot(),
      // A reset shows only as a different token: "A" before and "B" now means it happened.
      hasHappened: (before, now) => KEY_OWN_PLAYER_BOT(before)?.apiToken !== KEY_OWN_PLAYER_BOT(now)?.apiToken,
    }),
  )

/**
 * One order for loading, adding and removing, as all three replace the whole list.
 */
const clanBots = inOrder()
const storeBots =
  (
    request: () => Promise<readonly PlayerBotForClan[]>,
    onOvertaken?: Operation<unknown>,
  ): Operation<Promise<unknown>> =>
  dispatch =>
    dispatch(forClan(request(), clanPlayerBots => dispatch(clanBotsSet({clanPlayerBots})), clanBots, onOvertaken))

export const getClanBots = (): Attempt => dispatch => succeeds(() => dispatch(storeBots(botApi.getClanBots)))

const hasBot =
  (id: string): Query<boolean> =>
  state =>
    KEY_CLAN_PLAYER_BOTS(state).some(({playerBotId}) => playerBotId === id)

/** Resolves to whether the clan lists the bot afterwards. */
export const addClanBot =
  (playerBotId: string, onDone: () => unknown): Attempt =>
  async (dispatch, getState) => {
    const add = carryOut({
      id: `add bot ${playerBotId}`,
      request: storeBots(() => botApi.addClanBot({playerBotId}), getClanBots()),
      reload: getClanBots(),
      // The earlier state does not matter: a bot that was already listed counts as added.
      hasHappened: (_, now) => hasBot(playerBotId)(now),
      // Looks at the state when called, so an answer without the bot does not run onDone.
      onDone: () => hasBot(playerBotId)(getState()) && onDone(),
    })
    return (await succeeds(() => dispatch(add))) && hasBot(playerBotId)(getState())
  }

export const removeClanBot = (playerBotId: string) =>
  attempt(
    carryOut({
      id: `remove bot ${playerBotId}`,
      request: storeBots(() => botApi.removeClanBot({playerBotId}), getClanBots()),
      reload: getClanBots(),
      hasHappened: (_, now) => !hasBot(playerBotId)(now),
    }),
  )
