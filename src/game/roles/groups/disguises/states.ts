/** The pack's seers, and roles that disguise. */
import * as blindWerewolf from '~/game/roles/blindWerewolf/state'
import * as confusionWolf from '~/game/roles/confusionWolf/state'
import type {StateTable} from '~/game/roles/kit/role'
import * as shapeshifter from '~/game/roles/shapeshifter/state'
import * as sorcerer from '~/game/roles/sorcerer/state'
import * as wolfScribe from '~/game/roles/wolfScribe/state'
import * as wolfSeer from '~/game/roles/wolfSeer/state'
import * as wolfShaman from '~/game/roles/wolfShaman/state'
import * as wolfTrickster from '~/game/roles/wolfTrickster/state'

/**
 * Keys must match those in the views table and in the options of the role check, for example
 * wolfScribe. With satisfies, a wrong module shape is an error here, yet the precise type of each
 * module is kept.
 */
export const disguises = {
  sorcerer,
  wolfSeer,
  blindWerewolf,
  wolfShaman,
  wolfTrickster,
  confusionWolf,
  wolfScribe,
  shapeshifter,
} satisfies StateTable
