/** The English table: a file for each feature. A text of several lines is a list. */
import {auth} from '~/texts/en/auth'
import {boardMarks} from '~/texts/en/boardMarks'
import {cardUpgrades} from '~/texts/en/cardUpgrades'
import {challenges} from '~/texts/en/challenges'
import {cardAbilities} from '~/texts/en/cardAbilities'
import {chat} from '~/texts/en/chat'
import {clanQuests} from '~/texts/en/clanQuests'
import {clanChat} from '~/texts/en/clanChat'
import {clans} from '~/texts/en/clans'
import {clanSearch} from '~/texts/en/clanSearch'
import {common} from '~/texts/en/common'
import {controls} from '~/texts/en/controls'
import {core} from '~/texts/en/core'
import {customGames} from '~/texts/en/customGames'
import {dashboard} from '~/texts/en/dashboard'
import {dialogs} from '~/texts/en/dialogs'
import {draws} from '~/texts/en/draws'
import {friends} from '~/texts/en/friends'
import {gifts} from '~/texts/en/gifts'
import {game} from '~/texts/en/game'
import {gameActions} from '~/texts/en/gameActions'
import {gameExtras} from '~/texts/en/gameExtras'
import {gameOver} from '~/texts/en/gameOver'
import {gameScreen} from '~/texts/en/gameScreen'
import {homeButtons} from '~/texts/en/homeButtons'
import {inventory} from '~/texts/en/inventory'
import {items} from '~/texts/en/items'
import {miniGames} from '~/texts/en/miniGames'
import {linking} from '~/texts/en/linking'
import {lobby} from '~/texts/en/lobby'
import {news} from '~/texts/en/news'
import {notifications} from '~/texts/en/notifications'
import {offers} from '~/texts/en/offers'
import {play} from '~/texts/en/play'
import {profile} from '~/texts/en/profile'
import {purchase} from '~/texts/en/purchase'
import {ranked} from '~/texts/en/ranked'
import {roleActions} from '~/texts/en/roleActions'
import {roles} from '~/texts/en/roles'
import {roleCards} from '~/texts/en/roleCards'
import {rules} from '~/texts/en/rules'
import {seats} from '~/texts/en/seats'
import {start} from '~/texts/en/start'
import {settings} from '~/texts/en/settings'
import {shop} from '~/texts/en/shop'
import {stats} from '~/texts/en/stats'
import {support} from '~/texts/en/support'
import {ui} from '~/texts/en/ui'

type Lines = string | readonly string[]
const joinLines = <T extends {readonly [key: string]: Lines}>(table: T) =>
  Object.fromEntries(
    Object.entries(table).map(([key, text]) => [key, typeof text === 'string' ? text : text.join('\n')]),
  ) as {readonly [K in keyof T]: string}

export const english = {
  ...joinLines(auth),
  ...joinLines(challenges),
  ...joinLines(cardAbilities),
  ...joinLines(cardUpgrades),
  ...joinLines(chat),
  ...joinLines(clanChat),
  ...joinLines(common),
  ...joinLines(controls),
  ...joinLines(start),
  ...joinLines(core),
  ...joinLines(dashboard),
  ...joinLines(dialogs),
  ...joinLines(draws),
  ...joinLines(friends),
  ...joinLines(clanQuests),
  ...joinLines(clans),
  ...joinLines(clanSearch),
  ...joinLines(gifts),
  ...joinLines(game),
  ...joinLines(gameActions),
  ...joinLines(gameExtras),
  ...joinLines(boardMarks),
  ...joinLines(gameOver),
  ...joinLines(gameScreen),
  ...joinLines(homeButtons),
  ...joinLines(inventory),
  ...joinLines(items),
  ...joinLines(miniGames),
  ...joinLines(news),
  ...joinLines(notifications),
  ...joinLines(linking),
  ...joinLines(lobby),
  ...joinLines(customGames),
  ...joinLines(play),
  ...joinLines(purchase),
  ...joinLines(ranked),
  ...joinLines(roleActions),
  ...joinLines(roles),
  ...joinLines(roleCards),
  ...joinLines(rules),
  ...joinLines(seats),
  ...joinLines(settings),
  ...joinLines(shop),
  ...joinLines(offers),
  ...joinLines(stats),
  ...joinLines(support),
  ...joinLines(profile),
  ...joinLines(ui),
}
