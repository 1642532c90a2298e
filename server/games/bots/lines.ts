/**
 * What bots say, by situation. `{who}` is the player it is about, `{other}` another one.
 * Everybody at the table reads these lines the way `understand` does, so an accusation has to sound like one.
 */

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
    '{who}! Take a seat, mind the claws',
  ],
  waiting: [
    'One more and we can start',
    'I call not being eaten first',
    'Last game I trusted the doctor. Never again.',
    'My lantern is ready',
    'good luck all',
  ],

  firstMorning: [
    'Morning. So nobody knows anything, and everybody has an opinion?',
    'Good morning! I slept like a stone. A very innocent stone.',
    'Did anybody hear scratching last night?',
    'Right. Who here chews with their mouth open?',
    'Morning all. Seer, take your time, but not too much.',
    'I counted the chickens. All there. Suspicious.',
  ],
  morning: [
    'Let us be quick today, we are getting fewer',
    'Anybody with news from last night?',
    'If the seer has something, now would be nice',
    'I have porridge and no clue',
    'Another night, another locked door',
    'I slept with a frying pan again',
    'Whoever it is, they are good at smiling',
    'Look at who voted for whom yesterday, it is all there',
  ],
  mourning: [
    'Poor {who}. I still owed them an egg.',
    'Not {who}! They were the only one who laughed at my jokes',
    'Rest well, {who}',
    'They took {who}. That was no accident.',
    'I will miss {who}. Quietly, and behind a locked door.',
  ],
  quietNight: [
    'Nobody died? Doctor, I owe you a pie',
    'All of us alive. I could get used to this',
    'Well done, whoever stood guard',
    'Everybody here? Somebody pinch me',
    'A whole night without teeth. Lovely.',
    'So the wolves are on a diet',
  ],

  gut: [
    '{who} feels wolfish to me',
    'I have a funny feeling: {who} is suspicious',
    '{who} is a bit sus, no?',
    'Call it a hunch, but {who} smells like werewolf',
    '{who} smiles with too many teeth and looks sus',
  ],
  quiet: [
    '{who} has been very quiet',
    '{who} hardly said a word and that is suspicious',
    'Quiet ones bite, and {who} is so quiet',
    '{who} was quiet all this time. Too quiet',
  ],
  votedInnocent: [
    '{who} voted for {other} yesterday. We know how that ended',
    'Remember that {who} voted for {other}, who was one of us',
    '{who} voted against {other}. Bad luck, or a bad wolf?',
  ],
  accusedInnocent: [
    '{who} was the first to blame {other}. That looks evil now',
    '{who} pushed us to get rid of {other}. I call that suspicious',
  ],
  defendedWolf: [
    '{who} is suspicious: spoke up for {other}, and {other} was a werewolf',
    '{who} was lying for {other} all along',
  ],
  silenced: [
    '{who} is suspicious: {other} was onto them, and now {other} is dead',
    'The last one who blamed {who} is dead. Sus, {who}',
  ],
  seerSaid: [
    'The seer said it: {who} is a werewolf',
    'I believe the seer, vote {who}',
    'That is good enough for me: vote {who}',
  ],
  agree: [
    'I thought the same, {who} is suspicious',
    'Yes, vote {who}',
    'Agreed, {who} is sus',
    'Fine, vote {who} then',
    '{who} is lying, I am with you',
  ],
  trust: [
    'I trust {who}',
    '{who} is good, I would bet my hat',
    'Leave {who} alone, {who} is good',
    '{who} seems innocent to me',
  ],

  seerFound: [
    "I'm the seer. {who} is a werewolf!",
    'Seer here: {who} is a werewolf, I saw it',
    "Listen, I'm the seer! Vote {who}, it is a werewolf",
  ],
  seerCleared: ["I'm the seer. {who} is good", 'Seer here. {who} is innocent, do not waste a vote'],
  auraFound: ["I'm the aura seer. {who} is evil", 'Aura seer here: {who} is evil, plain as soup'],
  counterClaim: ["No, I'm the seer! {who} is lying", "{who} is lying. I'm the seer"],
  claim: ["Wait, I'm the {role}! You need me", "I'm the {role}, think again", "Please don't, I'm the {role}"],
  claimVillager: ["I'm only a villager!", "I'm a villager, nothing more", 'Villager here, you are wasting a day'],
  denial: [
    'Me? I was asleep until the rooster',
    'If I had claws, would I knit this well?',
    'That is what somebody with fur would say',
    'You have the wrong one, and tomorrow you will see it',
    'I can explain the howling. It was a song.',
    'Me? I cry when I swat a fly',
    'Ask my cat, I was home all night',
    'Fine, but then look at who is so eager to blame me',
  ],
  noIdea: [
    'No idea yet, I am listening',
    'Honestly? Could be anybody',
    'I would wait for the seer',
    'Give me a minute, I am thinking. It hurts.',
    'My nose says nothing, and it is a good nose',
    'Not a clue, but I am enjoying the company',
    'I change my mind every minute',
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
export type Situation = keyof typeof lines

/** Fills the places of a line: `fill('Hi {who}!', {who: '5'})`. */
export const fill = (line: string, words: Readonly<Record<string, string>>) =>
  line.replace(/\{(\w+)\}/g, (_, name: string) => words[name] ?? '')
