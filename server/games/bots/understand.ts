/** What a chat line means, as far as a bot can tell. People write as they like; seats are named by number or name. */

/** What a question is about: a player's role, the reason for something, news of the night, or whom to suspect. */
export type Topic = 'role' | 'why' | 'news' | 'suspect'
export interface Remark {
  readonly kind: 'accuse' | 'trust' | 'claim' | 'greet' | 'ask' | 'name' | 'guard' | 'plead' | 'beg' | 'fool'
  /** The seat it is about, from 0. */
  readonly seat?: number
  readonly role?: string
  readonly topic?: Topic
  /** A guess or a call for votes, not something that the speaker claims to know. */
  readonly isOpinion?: true
  /** A question about the speaker: "why me?" */
  readonly isAboutSpeaker?: true
  /** Not the subject of the line, but who should answer it: "16, why 5?", "and you, 5" */
  readonly isCalled?: true
}
const roles = 'aura seer|seer|doctor|bodyguard|jailer|medium|gunner|priest|witch|mayor|villager|werewolf|wolf|ww'
const claim = new RegExp(
  `\\b(?:i ?a?'?m|im|as(?! (?:the |a )?w(?:erewolf|olf|w))) (?:only |just )?(?:the |a |your )?(${roles})\\b|^(${roles}) here\\b`,
)
const roleIdOf = (name: string) => (name === 'wolf' || name === 'ww' ? 'werewolf' : name.replace(' ', '-'))
const blame =
  /\b(were?wol(?:f|ves)|wolf(?:ish|y)?|ww|evil|sus\w*|vote[ds]?|lynch|hang|guilty|liar|lying|lie[ds]?|kill(?:er)?|shoot|fishy|bad|quiet|blame[sd]?|pushed|fake)\b/
const praise =
  /\b((?:is|was) the (?:aura seer|seer|doctor|bodyguard|jailer|medium|gunner|priest|witch|mayor|ritualist)|good|innocent|trust|(?<!(?:don't|dont|not) )believe|clean|safe|town|villager|one of us|not (?:a |the )?(?:were)?wolf|not (?:evil|sus\w*|bad)|(?:don't|dont|do not) (?:vote|hang))\b/
const opinion =
  /\b(?:vote[ds]?|hang|lynch|sus\w*|fishy|quiet|trust|believe|think|feel\w*|maybe|perhaps|hunch|looks?|sounds?|seems?|smells?|if)\b/
/** Says what somebody is who was named just before: "13: wolf", "vote 5, he is evil". */
const verdict = new RegExp(
  `^(?:(?:he|she|it|they)(?:'s|'re| is| are| was| were) |is )?(?:an? |the )?(?:${blame.source}|${praise.source})`,
)
const greeting = /^(hi|hey|hello|hiya|yo|morning|good (?:morning|evening|day)|evening|o\/)(?![a-z])/
/** Somebody who asks for the rope. */
const begging = /\b(?:vote|hang|lynch) (?:for )?me\b/
const plea =
  /\bplease\b|\bnot me\b|\bspare me\b|\bbelieve me\b|\bwrong one\b|\bregret\b|\b(?:i'm|im|i am) (?:innocent|good|clean|not (?:a |the )?(?:were)?wolf)\b/
const fool = /\bthe fool\b/
/** Somebody tells whom they kept alive at night. */
const guarding =
  /\b(?:i|we)(?:'ve| have)? (?:just |also )?(?:protect|guard|heal|save|shield|watch(?:ed)? over|cover)(?:e?d)?\b/
/** Nothing but a name, or a word to whoever is named. */
const calling = /^\W*(?:(?:and|what about|how about|hey|so) )?#?\w+\W*$|\byou\b/
/** Many leave the question mark out: "7 what is your role". */
const question = /\?|^(?:[\w#]+,? )?(?:who|whom|what|why)\b|^(?:any|anyone|anybody)\b|\btell (?:us|me)\b/
/** "Is 6 a werewolf?" does not blame anybody, and "5 a villager?" trusts nobody. */
const doubtfulness = /^(?:(?:so|and|or|but|then) )?(?:is|was) /
/** "Are you the priest?", "so you are a wolf?" */
const askedRole = new RegExp(
  `\\b(?:are you|you are|you're) (?:an? |the |really |still )*(?:${roles}|fool|good|evil|bad|innocent)\\b`,
)
/** Many also leave out the comma after a name: "16 why 5?" */
const clauseEnd = /[.,;:!?]+|\bbut\b|(?<=^\s*[\w#]+)\s+(?=(?:who|whom|what|why)\b)/
const topics: readonly (readonly [Topic, RegExp])[] = [
  ['why', /\bwhy\b|\bhow come\b|\breasons?\b/],
  ['role', askedRole],
  ['role', /\broles?\b|\bwhat are you\b|\bwho are you\b(?! (?:vot|think|sus))|\bclaim\b/],
  ['news', /\bseers?\b|\bnews\b|\binfo\b|\bcheck\w*\b|\blast night\b|\bknow\b|\bfound\b/],
]

/** `names` are those of the seats, in lower case. */
export function understand(text: string, names: readonly string[]): readonly Remark[] {
  const lowerCase = text.toLowerCase().replaceAll('’', "'")
  const remarks: Remark[] = []
  if (greeting.test(lowerCase)) remarks.push({kind: 'greet'})
  if (begging.test(lowerCase) && !/\b(?:don't|dont|do not|not|why|if you) (?:vote|hang|lynch)|\bif i\b/.test(lowerCase))
    remarks.push({kind: 'beg'})
  else if (plea.test(lowerCase)) remarks.push({kind: 'plead'})
  let askedTopic: Topic | undefined
  let addressee: number | undefined
  for (const sentence of lowerCase.match(/[^.!?]+[.!?]*/g) ?? []) {
    const topic = topicOf(sentence)
    askedTopic ??= topic
    let named: number | undefined
    let isAboutNobody = true
    for (const clause of sentence.split(clauseEnd)) {
      const own = claim.exec(clause.trim())
      const seat = seatIn(clause, names)
      if (own) remarks.push({kind: 'claim', role: roleIdOf(own[1] ?? own[2]!)})
      if (seat !== undefined) {
        remarks.push(remarkAbout(seat, clause, topic))
        addressee = seat
        isAboutNobody = false
      }
      if (seat === undefined && named !== undefined && !topic && !own && verdict.test(clause.trim()))
        remarks.splice(-1, 1, remarkAbout(named, clause, topic))
      named = seat
    }
    // "2, this looks bad. What is your role?"
    if (topic && isAboutNobody && addressee !== undefined && /\byour?\b/.test(sentence))
      remarks.push({kind: 'ask', seat: addressee, topic})
  }
  const isAboutSpeaker = askedTopic === 'why' && /\bme\b/.test(lowerCase)
  const isToAll = !remarks.some(({seat}) => seat !== undefined)
  if (askedTopic && (isToAll || (isAboutSpeaker && remarks.some(({isCalled}) => isCalled))))
    remarks.push({kind: 'ask', topic: askedTopic, ...(isAboutSpeaker && {isAboutSpeaker})})
  return remarks
}

function topicOf(sentence: string) {
  if (!question.test(sentence.trim())) return undefined
  return topics.find(([, words]) => words.test(sentence))?.[0] ?? 'suspect'
}
function remarkAbout(seat: number, clause: string, topic: Topic | undefined): Remark {
  if (topic === 'why') return {kind: 'ask', seat, topic, ...(/^\s*\S+\s*$/.test(clause) && {isCalled: true})}
  if (topic && !askedRole.test(clause) && (doubtfulness.test(clause.trim()) || praise.test(clause)))
    return {kind: 'ask', seat, topic: 'why'}
  if (topic && askedRole.test(clause)) return {kind: 'ask', seat, topic}
  if (fool.test(clause)) return {kind: 'fool', seat}
  const certainty = opinion.test(clause) && ({isOpinion: true} as const)
  if (praise.test(clause) && !/\b(?:says|claims)\b/.test(clause)) return {kind: 'trust', seat, ...certainty}
  if (blame.test(clause)) return {kind: 'accuse', seat, ...certainty}
  if (topic) return {kind: 'ask', seat, topic}
  if (guarding.test(clause)) return {kind: 'guard', seat}
  return {kind: 'name', seat, ...(calling.test(clause) && {isCalled: true})}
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
