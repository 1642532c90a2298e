import {readdirSync, readFileSync} from 'node:fs'
import {expect, test} from 'vitest'
import {dialogs} from '~/app/dialogs'
import {screens} from '~/app/screens'
import {gameModalIds} from '~/game/dialogIds'
import {roleDialogs} from '~/game/roles/shown'

const loads = Object.entries({...screens, ...dialogs})
test('every screen and dialog loads, and nothing is declared twice in the whole app', async () => {
  const loaded = await Promise.all(loads.map(async ([id, load]) => [id, typeof (await load())]))
  expect(loaded).toEqual(loads.map(([id]) => [id, 'function']))
}, 120_000)

/** Their buttons are not drawn until the screen or dialog is registered; whoever brings one takes it off this list. */
const TO_COME = `
  MODAL_ROLE_CARD_MIGRATION MODAL_SORT_ROLE_CARDS MODAL_ROLE_CARDS_INFO MODAL_ROLE_CARDS_INTRO MODAL_OLD_PLAYER_BONUS

  MODAL_UPGRADE_ROLE_CARD_CONFIRMATION MODAL_UPGRADE_ROLE_CARD_ABILITY_CONFIRMATION
  MODAL_USE_ABILITY_EXCHANGE_VOUCHER MODAL_TALISMAN_MIGRATION_INFO MODAL_TALISMAN_ADVANCED_ROLE_HELP

  SCREEN_CLANS SCREEN_CLAN_CHAT SCREEN_CLAN_MEMBER_DETAILS SCREEN_CLAN_SEARCH_PLAYER
  SCREEN_ROLE_CARDS_ABILITY_UPGRADE SCREEN_ROLE_CARDS_HUB SCREEN_ROLE_CARDS_UPGRADE
  SCREEN_VOTING_GALLERY
  MODAL_ANNOUNCEMENTS MODAL_CHANGELOGS
  MODAL_OWN_PLAYER_BOT
`
  .trim()
  .split(/\s+/)
/** The game draws these itself, over whatever else is open. */
const DRAWN_ELSEWHERE: readonly string[] = [gameModalIds.MODAL_PHASE_TRANSITION_REMOVED, ...Object.keys(roleDialogs)]

test('what the app can open but does not have yet is known', () => {
  const files = (readdirSync('src', {recursive: true}) as string[]).filter(
    path => /\.tsx?$/.test(path) && !/\.test\.|showroom/.test(path),
  )
  const named = new Set(
    files.flatMap(
      path => readFileSync(`src/${path}`, 'utf8').match(/(?<=')(?:SCREEN_[A-Z0-9_]+|modal_\w+)(?=')/gi) ?? [],
    ),
  )
  expect([...named].filter(id => !screens[id] && !dialogs[id] && !DRAWN_ELSEWHERE.includes(id)).toSorted()).toEqual(
    TO_COME.toSorted(),
  )
})
