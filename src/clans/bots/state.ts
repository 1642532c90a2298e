/*
 * Keeps the player's own bot and the clan's bots in the store, with the setters that the
 * operations write through.
 */
import {select, slice} from '~/base/store'
import type {PlayerBot, PlayerBotForClan} from '~/clans/bots/records'
import {clanSlice, ofMembership} from '~/clans/state/clan'
import {gemOfferByType} from '~/shop/state/gemOffers'

const bots = slice('player-bots')
/** Holds the token, so it is never written to the device. */
export const KEY_OWN_PLAYER_BOT = bots.key<PlayerBot>('own-player-bot')
/**
 * The empty default lets readers search the list before it is loaded.
 */
export const KEY_CLAN_PLAYER_BOTS = ofMembership(clanSlice.key<readonly PlayerBotForClan[]>('clan-player-bots', []))

export const ownBotSet = bots.sets('SET_OWN_PLAYER_BOT', {playerBot: KEY_OWN_PLAYER_BOT})
export const clanBotsSet = clanSlice.sets('SET_CLAN_PLAYER_BOTS', {clanPlayerBots: KEY_CLAN_PLAYER_BOTS})

/**
 * True as long as the store has an offer of this type.
 */
export const playerBotsEnabled = select([gemOfferByType('PLAYER_BOT')], offer => !!offer)
