/*
 * Gathers the views of eight roles under the keys of the visits state table.
 */
import type {ViewTable} from '~/game/roles/kit/role'
import {beastHunter} from '~/game/roles/beastHunter/views'
import {harlot} from '~/game/roles/harlot/views'
import {journalist} from '~/game/roles/journalist/views'
import {mortician} from '~/game/roles/mortician/views'
import {sheriff} from '~/game/roles/sheriff/views'
import {spiritSeer} from '~/game/roles/spiritSeer/views'
import {toughGuy} from '~/game/roles/toughGuy/views'
import {trapper} from '~/game/roles/trapper/views'

/**
 * Each value is the object exported by a role's views file, such as harlot's pair of seatOverlay
 * and nightText.
 */
export const visits: ViewTable = {
  beastHunter,
  harlot,
  journalist,
  mortician,
  sheriff,
  spiritSeer,
  toughGuy,
  trapper,
}
