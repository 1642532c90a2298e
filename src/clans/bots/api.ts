/*
 * Declares the player bot requests and how their answers are read; each clan request answers with
 * a list of bots, which can replace the stored one.
 */
import {core, orNothing} from '~/base/http/requests'
import {list, one, text} from '~/base/record'
import {PlayerBot, PlayerBotForClan} from '~/clans/bots/records'

const ClanBots = list(one(PlayerBotForClan))

export const botApi = {
  getOwnBot: core.get('/playerBots', {}, orNothing(PlayerBot)),
  resetApiToken: core.post('/playerBots/resetApiToken', {}, PlayerBot),
  getClanBots: core.get('/clans/bots', {}, ClanBots),
  addClanBot: core.put('/clans/bots', {playerBotId: text}, ClanBots),
  removeClanBot: core.delete('/clans/bots', {playerBotId: text}, ClanBots),
}
