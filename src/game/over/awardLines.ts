/** An award, line by line: first what the game itself was worth, then what came on top. */
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {AwardRow, GameFinishedAward} from '~/game/records/results'
import type {GlyphName} from '~assets/out/glyphs'

interface AwardLine {
  readonly icon: GlyphName
  readonly title: string
  readonly amount: string
}
/**
 * Title and explanation are absent in the first group, which holds the game's own awards and needs
 * no heading.
 */
interface AwardGroup {
  readonly title?: string
  readonly explanation?: string
  readonly lines: readonly AwardLine[]
}

/**
 * Rows worth 0 or less are dropped, which is how a group can end up empty. A row of 25 XP gets the
 * amount "+25".
 */
const lines = (icon: GlyphName, rows: readonly AwardRow[]): AwardLine[] =>
  rows.filter(({xp}) => xp > 0).map(({title, xp}) => ({icon, title, amount: `+${numberText(xp)}`}))

/** Groups without a line are left out. */
export function awardGroups(
  award: GameFinishedAward,
  isOnClanQuest: boolean,
  hasBattlePass: boolean,
): readonly AwardGroup[] {
  // May be missing; the first group then simply starts with the extra awards.
  const main = award.getMainAward()
  // The two flags empty their group instead of removing it, so the order of the groups is fixed
  // here in one place.
  const groups: AwardGroup[] = [
    {
      lines: [
        ...lines('trophy', main ? [main] : []),
        ...lines('star', award.getExtraAwards()),
        ...lines('bolt', award.getBonusAwards()),
      ],
    },
    {title: strings.common_challenges, lines: lines('scroll', award.getChallengeAwards())},
    {
      title: strings.clan_quest,
      explanation: strings.game_over_additional_xp_info_clan_quest,
      lines: isOnClanQuest ? lines('shield-alt', award.getClanOnlyRewards()) : [],
    },
    {
      title: strings.common_battle_pass,
      explanation: strings.game_over_additional_xp_info_battle_pass,
      lines: hasBattlePass ? lines('crown', award.getBattlePassOnlyRewards()) : [],
    },
  ]
  // Has to come last, because only now are the worthless rows gone.
  return groups.filter(group => group.lines.length > 0)
}
