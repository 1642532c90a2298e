/**
 * What bots say, by situation. `{who}` is the player it is about, `{other}` another one who is dead, `{because}` a reason from below.
 * Everybody at the table reads these lines the way `understand` does, so an accusation has to sound like one.
 */
import type {Grounds} from './mind.ts'

export const lines = {
  hello: [
    'Hi everyone!',
    'Hey hey',
    'Evening, villagers',
    'hello hello',
    'Hi! Nobody bite me please',
    'Good evening, lovely people and at least three others',
    'hi, first time being completely innocent',
    'Hey! Who brought snacks?',
    'hiya',
    'o/',
  ],
  helloBack: [
    'Hi {who}!',
    'Hey {who}, good to see you',
    'Welcome {who}',
    'hi {who} :)',
    '{who}! Mind the claws',
    'Hello {who}',
    'Morning, {who}',
  ],
  waiting: [
    'One more and we can start',
    'I call not being eaten first',
    'Last game I trusted the doctor. Never again.',
    'My lantern is ready',
    'good luck all',
  ],

  // The morning.

  firstMorning: [
    'Morning. So nobody knows anything, and everybody has an opinion?',
    'Good morning! I slept like a stone. A very innocent stone.',
    'Did anybody hear scratching last night?',
    'Right. Let us hear everybody once before we point fingers',
    'Morning all. Seer, take your time, but not too much.',
    'I counted the chickens. All there. Odd.',
    'hi all. Talk to me, silence helps only them',
  ],
  firstDay: [
    'Four of us have fur. That is one in four.',
    'First day, so I listen to who is in a hurry',
    'Watch who agrees with everything. That is how they hide',
    'Let us not rush. A wrong rope is a gift to them',
    'The pack knows each other. We do not. So talk.',
    'Doctor, stay hidden. Bodyguard, you too.',
    'Whoever speaks first is not always the wolf, just so you know',
  ],
  morning: [
    'Let us be quick today, we are getting fewer',
    'Anybody with news from last night?',
    'If the seer has something, now would be nice',
  ],
  laterDay: [
    'Look at who voted for whom yesterday, it is all there',
    'Who changed their vote at the last moment yesterday? Think about it',
    'We are running out of days. I want names',
    'Somebody here has agreed with us all along and eats us at night',
    'If you know something, say it before you take it to the grave',
    'No more guessing. Who has a reason for once?',
    'A few more mistakes and they outnumber us',
    'I went through yesterday again, word by word',
  ],
  ropeAbout: [
    'There is a {role} about, so no rope without a reason today',
    'Careful, the {role} is waiting for us to hang somebody for nothing',
    'With a {role} at the table I hang nobody on a feeling',
    'Somebody here wins if we hang in a hurry: the {role}',
  ],
  mourning: [
    'Poor {who}. I still owed them an egg.',
    'Not {who}! They were the only one who laughed at my jokes',
    'Rest well, {who}',
    'They took {who}. That was no accident.',
    'I will miss {who}. Quietly, and behind a locked door.',
    'Why {who}, of all people? Who gains by that?',
    'They did not pick {who} by chance. Who was in their way?',
    'We owe it to {who} to get this right',
  ],
  quietNight: [
    'Nobody died? Doctor, I owe you a pie',
    'All of us alive. I could get used to this',
    'Well done, whoever stood guard',
    'Everybody here? Somebody pinch me',
    'A whole night without teeth. Lovely.',
    'So somebody was saved last night. Good work',
  ],

  // Questions.

  askPlayer: [
    '{who}, what do you think?',
    'What about you, {who}?',
    '{who}, whom would you send away?',
    'And you, {who}?',
    '{who}, who worries you most?',
    'Can we hear {who} for once?',
  ],
  askAll: [
    'So, who is it?',
    'Whom do we look at today?',
    'Does anybody have a name and a reason?',
    'Who has not spoken yet?',
    'Where do we stand? I want names',
  ],

  // Suspicion.

  gut: [
    '{who} feels wolfish to me',
    'I have a funny feeling: {who} is suspicious',
    '{who} is a bit sus, no?',
    'Call it a hunch, but {who} smells like werewolf',
    '{who} smiles with too many teeth and looks sus',
    'If I had to vote now, I would vote {who}',
    '{who} is suspicious. I cannot prove it, I just watch',
    'Something is fishy about {who}',
    '{who} is too calm and that is suspicious',
    'Does nobody else think {who} is suspicious?',
    'Keep your sheep away from {who} the wolf',
    'Every time I look at {who} I think werewolf',
    'I would sleep better if we hang {who}',
    '{who} says a lot of nothing and that is fishy',
    'If {who} is no werewolf I eat my hat',
    'Put {who} on the list of the bad ones',
  ],
  quiet: [
    '{who} has been very quiet',
    '{who} hardly said a word and that is suspicious',
    'Quiet ones bite, and {who} is so quiet',
    '{who} was quiet all this time. Too quiet',
  ],
  blamedMe: [
    '{who} blames me out of nowhere. Suspicious',
    'Funny that {who} is in such a hurry to kill me',
    'I know what I did last night: nothing. So {who} is suspicious',
    '{who} is suspicious and points at me so that you look away',
    'Blaming the first one in reach is what a wolf like {who} does',
    'I had nothing against {who} until now. Now {who} looks suspicious',
    '{who} needs somebody to blame today. That is a bad sign',
    'Something is fishy when {who} comes after me without a reason',
  ],
  lied: [
    '{who} is lying: that role belongs to somebody else',
    'That role of {who} is fake, if you ask me',
    '{who} was caught lying about the own role',
    'Two with the same role, and {who} is the fake one',
    '{who} is a liar: that role was not free',
    'I do not believe that role, so I vote {who}',
  ],
  votedInnocent: [
    '{who} voted for {other}. We know how that ended',
    'Remember that {who} voted for {other}, who was one of us',
    '{who} voted against {other}. Bad luck, or a bad wolf?',
  ],
  accusedInnocent: [
    '{who} blamed {other}, and {other} was innocent. That looks evil now',
    '{who} pushed us to get rid of {other}. I call that suspicious',
    '{who} was so suspicious of {other}, and so wrong',
    'It was {who} who blamed {other}. I have not forgotten',
    'After what {who} said about {other}, I vote {who}',
  ],
  defendedWolf: [
    '{who} is suspicious: spoke up for {other}, and {other} was a killer',
    '{who} was lying for {other} all along',
    'Who defended {other}? {who} is suspicious, that is who',
  ],
  coveredByWolf: [
    '{who} is suspicious: {other} had a kind word for them, and {other} was a werewolf',
    '{who} was the darling of a werewolf. {other} never had a bad word for them',
  ],
  silenced: [
    '{who} is suspicious: {other} was onto them, and now {other} is dead',
    'The last one who blamed {who} is dead. Sus, {who}',
  ],
  seerSaid: [
    'The seer said it: {who} is a werewolf',
    'I believe the seer, vote {who}',
    'That is good enough for me: vote {who}',
    '{who} was seen. Vote {who} and sleep better',
  ],
  exposed: [
    'Have you forgotten the grave of {who}? {who} is evil',
    'We all know what {who} is. Vote {who}',
    'Back from the dead and still bad: vote {who}',
    'This one is easy: vote {who}, we have seen that role',
  ],
  agree: [
    'I thought the same, {who} is suspicious',
    'Yes, vote {who}',
    'Agreed, {who} is sus',
    'Fine, vote {who} then',
    '{who} is lying, I am with you',
  ],

  // Trust.

  trust: [
    'I trust {who}',
    '{who} is good, I would bet my hat',
    'Leave {who} alone, {who} is good',
    '{who} seems innocent to me',
    'I do not see it. {who} is good',
    'Why {who}? I trust {who} more than most of you',
  ],
  blamedByWolf: [
    '{who} is good: {other} blamed them, and {other} was a werewolf',
    'If {other} the werewolf wanted {who} gone, then {who} is innocent',
    'Everything {other} told us was a lie. So I trust {who}',
  ],
  rightAbout: ['{who} was right about {other}. I trust {who}', '{who} is good: without them {other} would still kill'],
  believe: [
    'I believe {who}',
    'I trust {who}. Why would anybody make that up?',
    '{who} sounds honest, I trust {who}',
    'Good. I trust {who} on this',
  ],
  doubt: [
    'I do not buy it, {who} is lying',
    'Easy to say. {who} looks fake to me',
    '{who} says so, and a liar like {who} would',
    'And who has seen that? {who} sounds fishy',
  ],

  // What only one can tell.

  seerFound: [
    "I'm the seer. {who} is a werewolf!",
    'Seer here: {who} is a werewolf, I saw it',
    "Listen, I'm the seer! Vote {who}, it is a werewolf",
  ],
  seerFoundKiller: ["I'm the seer. {who} is a killer, the {role}!", 'Seer here: {who} is the {role}, a killer'],
  seerFoundFool: ["I'm the seer. {who} is the fool", 'Seer here: {who} is the fool, leave them be'],
  seerCleared: ["I'm the seer. {who} is good", 'Seer here. {who} is innocent, do not waste a vote'],
  auraFound: ["I'm the aura seer. {who} is evil", 'Aura seer here: {who} is evil, plain as soup'],
  insist: [
    'I know what I saw: {who} is a werewolf',
    'Vote {who}. I have seen it, what more do you want?',
    'Everybody on {who}, please. Vote {who}',
    'I stake my life on it, {who} is evil',
    'If I am wrong about {who}, hang me tomorrow. Vote {who}',
  ],
  insistLiar: [
    '{who} is lying. There is only one {role}, and that is me',
    'Ask yourselves why {who} needs my role. Vote {who}',
    'I am still the {role}, and {who} is still lying',
  ],
  counterClaim: [
    "No, I'm the {role}! {who} is lying",
    "{who} is lying. I'm the {role}",
    "There is one {role} here and I'm the {role}. {who} is fake",
  ],

  // Answers.

  claim: [
    "Wait, I'm the {role}! You need me",
    "I'm the {role}, think again",
    "Please don't, I'm the {role}",
    "I'm the {role}. I did not want to say it",
  ],
  claimVillager: ["I'm only a villager!", "I'm a villager, nothing more", 'Villager here, you are wasting a day'],
  tellRole: ["I'm the {role}, since you ask", "I'm the {role}. Keep it among us, ha", "I'm the {role}, and you?"],
  tellVillager: ["I'm a villager, sorry to bore you", "I'm just a villager, with a fork", "I'm a villager. You?"],
  keepRole: [
    'I would rather not say while they listen',
    'Ask me again tomorrow, if I live',
    'If I tell you, I tell them',
    'Something useful. That has to do',
    'Not yet. They are taking notes',
  ],
  toldBefore: [
    'I have told you already, scroll up',
    'The same as an hour ago',
    'Nothing has changed since you last asked',
  ],
  denial: [
    'Me? I was asleep until the rooster',
    'If I had claws, would I knit this well?',
    'That is what somebody with fur would say',
    'You will see tomorrow how wrong you were',
    'I can explain the howling. It was a song.',
    'Me? I cry when I swat a fly',
    'Ask my cat, I was home all night',
    'Fine, but then look at who is so eager to blame me',
    'On what grounds? Give me one thing I did',
    'Me? Read again what I said. Every word holds',
    'You are doing their work for them',
    'No. And while you stare at me, they grin',
    'Wrong door. Keep knocking',
    'Get rid of me, and you will still hear the howling',
  ],
  plea: [
    'Please, I am innocent. Look at who started this',
    'You have the wrong one, believe me',
    'Not me! You will regret it tomorrow',
    'Believe me just this once, I am good',
    'Spare me today and I will prove it tonight',
    'Wait. I am innocent, and they are counting on you',
    'Please think. Who gains if I am gone?',
  ],
  thanks: [
    'Thank you! I slept like a baby',
    'So that was you at my door. Thanks',
    'Thanks, I owe you one',
    'Good to know that somebody cares',
    'Then I live thanks to you. Or thanks to luck',
  ],
  trusted: [
    'Thanks. At last somebody with eyes',
    'I could not have said it better',
    'I hope the others heard that',
    'You will not be sorry for that',
    'Thank you, that helps',
  ],
  named: [
    'I am right here, go on',
    'Yes, I heard you',
    'You have my ear',
    'Now I am curious where this goes',
    'Still listening',
    'Noted. Say the rest too',
  ],
  noIdea: [
    'No idea yet, I am listening',
    'Honestly? Could be anybody',
    'I would wait for the seer',
    'Give me a minute, I am thinking. It hurts.',
    'My nose says nothing, and it is a good nose',
    'I change my mind every minute',
    'Nobody stands out to me so far',
    'I have a feeling, but no name for it',
    'Ask me after the first votes, they tell more than words',
    'I am torn between two, and I will not say which',
  ],
  noNews: [
    'Nothing from me, I slept',
    'I know as much as you do',
    'If the seer is alive, they will choose their moment',
    'I heard steps, no faces',
    'No news here. I wish I had some',
    'Let the seer speak when it counts',
  ],
  /** The seer's, after a night without a finding. */
  nothingSeen: [
    'Nothing new last night, sorry',
    'Last night told me nothing that helps',
    'I have no new name for you today',
    'It was too dark to see anything. I try again tonight',
  ],
  explain: [
    '{who}? Simple, {because}',
    'About {who}: {because}',
    'Why {who}? Honestly, {because}',
    'You ask about {who}. Well, {because}',
  ],

  nothingAgainst: [
    'No idea what they have on {who}',
    'I have nothing on {who} myself',
    'Ask those who named {who}. It was not me',
    'Good question. I would let {who} be for now',
  ],
  spareFool: [
    'Then we leave {who} be. No rope for jesters',
    'If that is true, {who} gets no vote from me',
    'And how sure are you about {who}?',
    'Noted. {who} can dance, but not from a rope',
  ],

  // The vote.

  vote: [
    'I vote {who}, {because}',
    'My vote is for {who}: {because}',
    '{who} gets my vote, {because}',
    'Voted {who}. Why? Well, {because}',
    'I hang {who} if I must, {because}',
    'vote {who}, {because}',
  ],
  switchVote: [
    'Fine, I vote {who} then',
    'I change my mind and vote {who}',
    'Mine goes nowhere, so I vote {who}',
    'All right, you talked me round. I vote {who}',
    'Better {who} than nobody. I vote {who}',
  ],
  resist: [
    'Not {who}. I trust {who}',
    'You are all running after each other. I trust {who}',
    'Do not hang {who}, I mean it',
    'This goes too fast. Who started it? I trust {who}',
  ],
  spare: [
    'All right, I believe you. Somebody else then',
    'Hm. That did not sound like a lie. I take my vote back',
    'I am not sure any more. No rope from me',
  ],
  noVote: [
    'No rope from me today, I have nothing on anybody',
    'I sit this one out. No reason, no rope',
    'Not one good reason so far. I keep my vote',
    'We hang nobody today, and that is fine',
  ],
  beg: [
    'Go on then, vote me, see what happens',
    'Hang me if you dare',
    'You will never guess what I did last night. Vote me!',
    'Oh no, do not look under my bed. Vote for me if you must',
  ],
  sawThrough: [
    '{who} wants the rope. That is the fool, if you ask me',
    'Nobody asks for it like that, {who}. Hello, I see the fool',
  ],

  lastWords: [
    'Ow.',
    'I KNEW it',
    'Avenge me! Or water my plants',
    'well, that was quick',
    'So this is the quiet life I was promised',
    'Who else is here? Scoot over',
  ],

  hunt: [
    'Let us take {who}',
    '{who} tonight?',
    'I say {who}, they talk too much',
    '{who} looks delicious',
    'How about {who}?',
    '{who} worries me, let us take {who}',
  ],
  huntSeer: ['{who} is the seer, that one has to go', '{who} first, before more comes out'],
  huntAgree: ['ok, {who}', '{who}, fine by me', 'good choice, {who}', '{who} it is'],

  won: ['gg! That was close', 'gg, well played everyone', 'We did it!', 'Victory tastes like blueberry pie', 'gg :)'],
  lost: [
    'gg. I saw it coming. I did not, actually.',
    'gg, well played',
    'Next time I trust nobody',
    'I blame the chickens. gg',
  ],
} as const
/**
 * Taken from the keys above, so a new situation needs only an entry there, and a misspelt one
 * fails the type check. `because` is keyed by `Grounds` instead: a new kind of ground must get its
 * reasons there, or the record does not compile.
 */
export type Situation = keyof typeof lines

/** Halves of sentences about somebody who has been named before. `seen` is what a seer says, a true or a false one. */
export const because: Readonly<Record<Grounds | 'seen', readonly string[]>> = {
  seen: ['I have seen it myself', 'I looked, and I know what I saw', 'my eyes were on them last night'],
  gut: [
    'call it a hunch',
    'something about that smile',
    'my cat does not like them',
    'I have nothing better',
    'I slept badly after looking at them',
    'somebody has to start',
    'no proof, only my stomach',
    'it is that or nobody',
    'I would rather be wrong than late',
    'my left knee says so',
    'I cannot read them, and that worries me',
    'I like the others better',
    'I want to see who objects',
  ],
  quiet: ['they hardly speak', 'not a word from them yesterday', 'they hide behind us'],
  blamedMe: ['they came after me for nothing', 'they blame me and I know better'],
  lied: ['that role was a lie', 'two of them cannot be the same', 'I do not believe that role'],
  votedInnocent: ['they voted for {other}', 'they helped to hang {other}', '{other} is dead because of them'],
  accusedInnocent: ['for what they said about {other}', 'they talked us into {other}'],
  defendedWolf: ['they stood up for {other}', '{other} had a friend there'],
  coveredByWolf: ['{other} was far too kind to them', 'they were the darling of {other}'],
  silenced: ['{other} was onto them', '{other} named them and died for it'],
  seerSaid: ['the seer saw it', 'I go with the seer'],
  exposed: ['we have all seen that role', 'it stood on their grave'],
  blamedByWolf: ['{other} wanted them gone'],
  rightAbout: ['they were right about {other}'],
}

/** Fills the places of a line: `fill('Hi {who}!', {who: '5'})`. */
export const fill = (line: string, words: Readonly<Record<string, string>>) =>
  line.replace(/\{(\w+)\}/g, (_, name: string) => words[name] ?? '')
