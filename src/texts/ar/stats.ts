/*
 * Supplies Arabic texts for wins by role and for the achievement role groups.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The three help texts sort roles by difficulty: common village, then werewolves and rarer
 * village, then solo players and their followers.
 */
export const stats: Table = {
  stats_wins_as: 'الانتصارات بدور {0}',
  achievements_help_roles_easy: 'أدوار القرية الشائعة في المباريات.',
  achievements_help_roles_normal: 'المستذئبون وأدوار القرية الأندر.',
  achievements_help_roles_hard: 'كل من يلعب منفردًا، وأتباعه.',
  role_recruit: 'مجنَّد',
}
