/** What a chat line means, as far as a bot can tell. People write as they like; seats are named by number or name. */

export interface Remark {
  readonly kind: 'accuse' | 'trust' | 'claim' | 'greet' | 'ask' | 'name'
  /** The seat it is about, from 0. */
  readonly seat?: number
  readonly role?: string
}
const roles = 'aura seer|seer|doctor|bodyguard|jailer|medium|gunner|priest|witch|mayor|villager|werewolf|wolf|ww'
const claim = new RegExp(
  `\\b(?:i ?a?'?m|im|as(?! (?:the |a )?w(?:erewolf|olf|w))) (?:only |just )?(?:the |a |your )?(${roles})\\b|^(${roles}) here\\b`,
)
const roleIdOf = (name: string) => (name === 'wolf' || name === 'ww' ? 'werewolf' : name.replace(' ', '-'))
const blame =
  /\b(were?wol(?:f|ves)|wolf(?:ish|y)?|ww|evil|sus\w*|vote[ds]?|lynch|hang|guilty|liar|lying|lie[ds]?|kill|shoot|fishy|bad|quiet|blame[sd]?|pushed|fake)\b/
const praise =
  /\b(good|innocent|trust|clean|safe|town|villager|one of us|not (?:a |the )?(?:were)?wolf|not (?:evil|sus\w*|bad)|(?:don't|dont|do not) vote)\b/
const greeting = /^(hi|hey|hello|hiya|yo|morning|good (?:morning|evening|day)|evening|o\/)(?![a-z])/

/** `names` are those of the seats, in lower case. */
export function understand(text: string, names: readonly string[]): readonly Remark[] {
  const said = text.toLowerCase().replaceAll('’', "'")
  const remarks: Remark[] = []
  if (greeting.test(said)) remarks.push({kind: 'greet'})
  for (const clause of said.split(/[.,;:!?]+|\bbut\b/)) {
    const own = claim.exec(clause.trim())
    const seat = seatIn(clause, names)
    if (own) remarks.push({kind: 'claim', role: roleIdOf(own[1] ?? own[2]!)})
    if (seat === undefined) continue
    remarks.push({kind: praise.test(clause) ? 'trust' : blame.test(clause) ? 'accuse' : 'name', seat})
  }
  if (said.includes('?') && !remarks.some(({seat}) => seat !== undefined)) remarks.push({kind: 'ask'})
  return remarks
}

/** The first that is named. */
function seatIn(clause: string, names: readonly string[]) {
  const number = /(?:^|[^\w])#?(\d{1,2})(?!\w)/.exec(clause)
  const found: [number, number][] = []
  if (number && Number(number[1]) >= 1 && Number(number[1]) <= names.length)
    found.push([number.index, Number(number[1]) - 1])
  names.forEach((name, seat) => {
    const at = name.length > 2 ? clause.indexOf(name) : -1
    if (at >= 0) found.push([at, seat])
  })
  return found.sort(([a], [b]) => a - b)[0]?.[1]
}
