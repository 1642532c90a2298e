/** Questions with their answers, and the rules of the house. Their texts stand in `texts/en/rules.ts`. */
import type {TextKey} from '~/base/texts/strings'
import {isWeb} from '~/platform/checks'

interface Piece {
  readonly text: TextKey
  readonly highlight?: boolean
  readonly spaceTop?: boolean
  readonly spaceBottom?: boolean
}
/** One of them; the first that is there counts. */
export interface Answer {
  readonly description?: TextKey
  /** A text and what stands in its place. */
  readonly descriptionString?: readonly [TextKey, string]
  /** A line each. */
  readonly descriptionArray?: readonly TextKey[]
  readonly descriptionArrayString?: readonly TextKey[]
  readonly descriptionArrayAttributed?: readonly Piece[]
}
export interface Entry extends Answer {
  readonly title: TextKey
  /** Also while a game runs: what helps right now. */
  readonly showInGame?: boolean
  readonly info?: readonly (Answer & {readonly title: TextKey})[]
}

/** Its answer comes from the servers, which know the roles of the day. */
export const GAME_LOGIC = 'game_logic_title'
export const questions: readonly Entry[] = [
  {title: 'faq_course_title', showInGame: true, description: 'faq_course_text'},
  {
    title: 'faq_win_title',
    showInGame: true,
    info: [
      {title: 'team_village', description: 'faq_win_village'},
      {title: 'team_werewolves', description: 'faq_win_werewolves'},
      {title: 'team_solo', description: 'faq_win_solo'},
      {title: 'team_couple', description: 'faq_win_lovers'},
    ],
  },
  {title: 'faq_vote_title', showInGame: true, description: 'faq_vote_text'},
  {title: GAME_LOGIC, showInGame: true},
  {
    title: 'faq_aura_title',
    showInGame: true,
    info: [
      {
        title: 'faq_aura_title_2',
        descriptionArrayAttributed: [
          {text: 'common_good', highlight: true},
          {text: 'faq_aura_good', spaceBottom: true},
          {text: 'common_evil', highlight: true},
          {text: 'faq_aura_evil', spaceBottom: true},
          {text: 'common_unknown', highlight: true},
          {text: 'faq_aura_unknown'},
        ],
      },
    ],
  },
  {title: 'faq_dead_title', showInGame: true, description: 'faq_dead_text'},
  {title: 'faq_line_title', showInGame: true, description: 'faq_line_text'},
  ...(isWeb() ? [{title: 'faq_keys_title', showInGame: true, description: 'faq_keys_text'} as const] : []),
  {title: 'faq_learn_title', description: 'faq_learn_text'},
  {title: 'faq_roles_title', description: 'faq_roles_text'},
  {title: 'faq_wait_title', description: 'faq_wait_text'},
]

/** Has a button below its words. */
export const PROMISE = 'rule_promise_title'
const rule = (
  name:
    | 'kind'
    | 'team'
    | 'stay'
    | 'secret'
    | 'friends'
    | 'truth'
    | 'spam'
    | 'accounts'
    | 'cheats'
    | 'names'
    | 'roses'
    | 'young'
    | 'report',
): Entry => ({title: `rule_${name}_title`, description: `rule_${name}_text`})
export const rules: readonly Entry[] = [
  rule('kind'),
  rule('team'),
  rule('stay'),
  rule('secret'),
  rule('friends'),
  rule('truth'),
  rule('spam'),
  rule('accounts'),
  rule('cheats'),
  rule('names'),
  rule('roses'),
  rule('young'),
  rule('report'),
  {
    title: 'rule_broken_title',
    info: [
      {title: 'rule_broken_what_title', description: 'rule_broken_what_text'},
      {title: PROMISE, description: 'rule_promise_text'},
    ],
  },
]
