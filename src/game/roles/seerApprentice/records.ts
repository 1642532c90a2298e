/*
 * Holds one night's finding of any investigating role and translates it into a picture per player.
 * The record keeps the raw fields, whose meaning varies by role, and `IMAGES` turns them into
 * pictures for the two targets and for the suspects. The getter for a player then only matches the
 * id against those places.
 */
import {flag, list, number, oneOf, record, text} from '~/base/record'
import type {ImageSource} from '~/platform/services'
import {role} from '~/roles/records/all'
import type {AuraId} from '~/roles/records/team'
import type {PictureName} from '~assets/out/pictures'

export const GUESS_VILLAGER = 'villager'
export const GUESS_WEREWOLF = 'werewolf'
export const GUESS_SOLO = 'solo'
export type TeamGuess = typeof GUESS_VILLAGER | typeof GUESS_WEREWOLF | typeof GUESS_SOLO

/**
 * The `satisfies` check makes a newly added aura fail to compile until it has a picture.
 */
export const AURA_IMAGES = {
  GOOD: 'aura_seer_result_good',
  EVIL: 'aura_seer_result_evil',
  UNKNOWN: 'aura_seer_result_unknown',
} as const satisfies Record<AuraId, PictureName>

const aura = oneOf(['GOOD', 'EVIL', 'UNKNOWN'])

/** What an investigator found out in one night. */
export class InformationRoleResult extends record({
  seerRole: role,
  targetPlayerId: text,
  targetPlayer2Id: text,
  role,
  aura,
  aura2: aura,
  day: number,
  suspectIds: list(text),
  /** The answer about the first target; its meaning depends on the role. For the gambler: the guess was right. */
  isSus: flag,
  isSus2: flag,
  teamGuess: oneOf([GUESS_VILLAGER, GUESS_WEREWOLF, GUESS_SOLO]),
  /** A line of the board that the result points at, or -1. */
  row: number,
  column: number,
  /** The pumpkin oracle's villagers and other players. */
  team1Count: number,
  team2Count: number,
}) {
  get targetPlayerIds() {
    return [this.targetPlayerId, this.targetPlayer2Id].filter(id => id !== undefined)
  }

  /**
   * Looks the player up as target and as suspect and lets the role decide which wins. For a spy
   * with targets a and b and suspects a and c, a and c get the suspect picture and b that of the
   * second target.
   */
  getImageSourceForPlayerId(playerId: string | undefined) {
    if (playerId === undefined) return undefined
    // A missing or unknown role yields undefined, and the optional chaining below turns that into
    // no picture.
    const images = IMAGES[this.seerRole?.id ?? '']?.(this)
    // For a player who is no target the index is -1, which reads as undefined from the array.
    const asTarget = images?.targets[this.targetPlayerIds.indexOf(playerId)]
    const asSuspect = this.suspectIds?.includes(playerId) ? images?.suspect : undefined
    return images?.suspectWins ? (asSuspect ?? asTarget) : (asTarget ?? asSuspect)
  }
}

interface Images {
  /** For the first and the second target. */
  readonly targets: readonly (PictureName | ImageSource | undefined)[]
  readonly suspect?: PictureName
  /** For a player who is both. */
  readonly suspectWins?: boolean
}

const both = (image: PictureName) => [image, image]
/**
 * A missing aura stays undefined in its place, so the second target's aura does not slip to the
 * first.
 */
const auras = (result: InformationRoleResult): Images => ({
  targets: [result.aura, result.aura2].map(seen => seen && AURA_IMAGES[seen]),
})

/**
 * Entries are functions because the pictures depend on the result's fields. The undefined in the
 * type forces callers to handle roles without an entry.
 */
const IMAGES: {readonly [roleId: string]: ((result: InformationRoleResult) => Images) | undefined} = {
  seer: result => ({targets: [result.role?.pngIconFilledSource]}),
  'aura-seer': auras,
  analyst: auras,
  'spirit-seer': ({isSus}) => ({targets: both(isSus ? 'spirit_seer_killed_small' : 'spirit_seer_not_killed_small')}),
  // For this role `isSus` means that the two targets differ, so both get the same picture.
  detective: ({isSus}) => ({targets: both(isSus ? 'detective_result_not_equal' : 'detective_result_equal')}),
  mortician: () => ({targets: ['icon_mortician_autopsy'], suspect: 'icon_mortician_killer'}),
  // Each target has its own flag, but the suspects' picture follows the first one alone.
  spy: ({isSus, isSus2}) => ({
    targets: [isSus, isSus2].map(isOutsider => (isOutsider ? 'spy_icon_grid_overlay_1' : 'spy_icon_grid_overlay_2')),
    suspect: isSus ? 'spy_icon_grid_sus' : 'spy_icon_grid_not_sus',
    suspectWins: true,
  }),
  violinist: ({isSus}) => ({
    targets: [isSus ? 'violinist_result_sad' : 'violinist_result_happy', 'calendar_howl_skull'],
  }),
  // Builds the picture name from guess and outcome: `werewolf` with a true flag gives
  // `note_gambler_werewolf_correct`. Without a guess there is no picture.
  gambler: ({teamGuess, isSus}) => ({
    targets: [teamGuess && `note_gambler_${teamGuess}_${isSus ? 'correct' : 'incorrect'}`],
  }),
  sheriff: () => ({targets: both('sheriff_oversee'), suspect: 'sheriff_suspect'}),
  journalist: () => ({targets: ['icon_journalist_investigate']}),
}
