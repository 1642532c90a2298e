/*
 * Gathers the views of eight roles under the keys that their state modules have in states.ts.
 */
import type {ViewTable} from '~/game/roles/kit/role'
import {flowerChild} from '~/game/roles/flowerChild/views'
import {guardianWolf} from '~/game/roles/guardianWolf/views'
import {resolutionist} from '~/game/roles/resolutionist/views'
import {gentlewolf} from '~/game/roles/gentlewolf/views'
import {wolffluencer} from '~/game/roles/wolffluencer/views'
import {stormWolf} from '~/game/roles/stormWolf/views'
import {swampWolf} from '~/game/roles/swampWolf/views'
import {assassin} from '~/game/roles/assassin/views'

/**
 * The annotation checks each entry where it is added, so a views object of the wrong shape is
 * reported here.
 */
export const voteChangers: ViewTable = {
  flowerChild,
  guardianWolf,
  resolutionist,
  gentlewolf,
  wolffluencer,
  stormWolf,
  swampWolf,
  assassin,
}
