/*
 * Collects the view of each disguise role into a table that mirrors the group's state table.
 */
import {blindWerewolf} from '~/game/roles/blindWerewolf/views'
import {confusionWolf} from '~/game/roles/confusionWolf/views'
import type {ViewTable} from '~/game/roles/kit/role'
import {shapeshifter} from '~/game/roles/shapeshifter/views'
import {sorcerer} from '~/game/roles/sorcerer/views'
import {wolfScribe} from '~/game/roles/wolfScribe/views'
import {wolfSeer} from '~/game/roles/wolfSeer/views'
import {wolfShaman} from '~/game/roles/wolfShaman/views'
import {wolfTrickster} from '~/game/roles/wolfTrickster/views'

/**
 * The annotation gives the table the general ViewTable type, unlike the state table, which keeps
 * its own exact type through satisfies.
 */
export const disguises: ViewTable = {
  sorcerer,
  wolfSeer,
  blindWerewolf,
  wolfShaman,
  wolfTrickster,
  confusionWolf,
  wolfScribe,
  shapeshifter,
}
