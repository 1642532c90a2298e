/*
 * Maps the name of each event to a function that returns its animation. The deaths are stacks of
 * layers on one seat, 80 frames long at 60 a second, and are put together when their function is
 * called; some pieces return several layers, so the stack is flattened first. The pieces don't
 * know of each other. What ties them together is the frame given to each, so whoever moves a hit
 * has to move the flash, the impact and the splinters beside it too. Phases, the curtain and
 * sending come ready from the scenes.
 */
import {animation, type Layer, type Lottie} from './animations/lottie'
import {flash, impact, jaws, pop, ring, rising, seat, slashes, splinters, strike, swing} from './animations/pieces'
import {curtain, day, night, rain, send, timeTravel} from './animations/scenes'

/** A death on a seat: a bit more than a second, the first layer on top. */
const death =
  (...layers: (Layer | Layer[])[]) =>
  () =>
    animation(80, seat, layers.flat())

/**
 * Splinters make one layer for each colour of such a list and share the bits out between them,
 * rounded up: the default of 9 gives each of these two colours 5 bits, so 10 fly. With an even
 * number of colours each one also gets a single shape, here circles for the first and small bars
 * for the second. Write colours with all six digits: the reader takes three pairs, and a short
 * form like #fff would leave it an empty pair, which is no number and ends up as null in the file.
 */
const red = ['#c8354a', '#8f2036']
/**
 * With three colours both shapes turn up in each: 9 bits are 3 of every colour. In the vote the
 * pitchfork lands at frame 20, impact and flash start there too, and these bits follow at 21, so
 * that the hit is seen before anything flies. They need 42 frames to fly, fall and shrink. The
 * latest of them, from frame 27 in the backfire, are therefore gone at 69, before frame 80 cuts
 * everything off.
 */
const sparks = ['#ffd98a', '#f48a3c', '#5a4a6a']
/**
 * In KILLING_TRAP the jaws are given only the frame at which they start to close, 8, and meet 14
 * frames later; that is why impact and flash stand at 22 and these bits at 23. KILLING_CANNI
 * starts its jaws at 4, so there the frame is 18. A new start for the jaws has to move all of
 * these numbers with it. The gavel of KILLING_JUDGE lands at the default of `swing`, also 18,
 * which its call doesn't show.
 */
const stone = ['#b8b2c8', '#857e9c']
/**
 * Four colours turn the 24 bits of the party into four layers with 6 bits each, circles for the
 * first and third colour and bars for the others. Their reach of 130 instead of 95 throws them
 * between about 71 and 150 from the point 120,120, which is far enough to pass the edge of the
 * seat.
 */
const party = ['#f4b25b', '#e05a8a', '#5ac4d8', '#8fd06a']

/** Every animation of the game. `npm run assets` writes them as Lottie files. */
export const animations = {
  KILLING_WEREWOLF: death(slashes(6, '#d8394f'), flash(8, '#ff5a6a', 45), splinters(12, red, 12)),
  KILLING_BERSERK: death(
    slashes(4, '#ff5a3c', 3),
    slashes(20, '#ff8a3c', 3, true),
    flash(6, '#ff5a3c', 55),
    flash(22, '#ff8a3c', 55),
    splinters(10, red),
    splinters(24, red),
  ),
  KILLING_SPLIT_WOLF: death(
    slashes(22, '#b79cff', 2),
    slashes(22, '#7fd3d8', 2, true),
    pop('wolf-head', '#cfc4ff', {size: 170, end: 30}),
    flash(24, '#b79cff'),
    splinters(26, ['#b79cff', '#7fd3d8']),
  ),
  KILL_PARTY_WEREWOLF: death(
    slashes(10, '#e05a8a'),
    splinters(12, party, 24, [120, 120], 130),
    pop('party-popper', '#f4b25b', {at: [70, 220], size: 90}),
    flash(12, '#ffe6a3', 50),
  ),
  KILLING_KNIFE: death(
    impact(16),
    strike('plain-dagger', '#dfe4f2', {turn: 90, from: [330, -70], size: 150}),
    flash(16, '#ff5a6a', 45),
    splinters(17, red, 8),
  ),
  KILLING_SWORD: death(
    impact(18, '#dfe4f2'),
    strike('broadsword', '#dfe4f2', {turn: 90, from: [120, -160], hit: 18, size: 175}),
    flash(18),
    splinters(19, red, 8),
  ),
  KILLING_ARROW: death(
    impact(12, '#ffd98a', [120, 140], 0.8),
    strike('broadhead-arrow', '#d8a05a', {from: [-140, -120], hit: 12, size: 150}),
    splinters(13, red, 6),
  ),
  KILLING_BULLET: death(
    impact(14, '#fff0c2'),
    pop('bullet-impacts', '#5a5470', {frame: 14, size: 110}),
    strike('supersonic-bullet', '#f4b25b', {from: [360, 140], turn: -45, hit: 14, size: 90, end: 14}),
    flash(14, '#fff0c2', 80),
    splinters(15, stone, 10),
  ),
  KILLING_WARDEN: death(
    impact(16, '#fff0c2'),
    strike('crossed-pistols', '#dfe4f2', {from: [120, 380], size: 130}),
    flash(16, '#fff0c2', 70),
    splinters(17, stone),
  ),
  KILLING_WARDEN_BACKFIRE: death(
    pop('pistol-gun', '#a9a3bc', {size: 120}),
    impact(26, '#ff8a3c'),
    ring(26, '#5a4a6a'),
    flash(26, '#ff8a3c', 75),
    rising(28, ['bubble'], ['#857e9c', '#5a5470'], 6, {size: 50}),
    splinters(27, sparks),
  ),
  KILLING_VOTE: death(
    impact(20),
    strike('pitchfork', '#c98f3d', {from: [-60, 330], turn: 0, hit: 20, size: 165}),
    strike('primitive-torch', '#f48a3c', {from: [320, 320], hit: 16, size: 120, end: 58}),
    flash(20, '#ffd98a', 55),
    splinters(21, sparks, 9),
  ),
  KILLING_EXPLOSION: death(
    splinters(25, sparks, 18, [120, 150], 130),
    impact(24, '#fff0c2', [120, 150], 1.2),
    pop('spiky-explosion', '#f48a3c', {frame: 24, size: 220, at: [120, 150], end: 44}),
    strike('unlit-bomb', '#4a4568', {from: [120, -90], hit: 14, size: 110, end: 16, rim: '#f4b25b'}),
    flash(24, '#ffffff', 90),
    ring(25, '#f4b25b', [120, 150], 280),
  ),
  KILLING_ASTRONOMER: death(
    impact(20, '#b79cff', [120, 170]),
    splinters(21, ['#b79cff', '#f48a3c', '#5a4a6a'], 14, [120, 170]),
    strike('burning-meteor', '#f48a3c', {from: [360, -140], hit: 20, size: 150, end: 40}),
    flash(20, '#b79cff', 75),
    ring(21, '#f4b25b', [120, 170], 260),
  ),
  KILLING_BURN: death(
    rising(0, ['flame', 'small-fire'], ['#ffd45e', '#f48a3c', '#e0503c'], 12, {size: 105, stay: 44}),
    flash(20, '#f48a3c', 45),
  ),
  KILLING_LIGHTNING: death(
    strike('heavy-lightning', '#ffe45e', {from: [120, -220], hit: 6, size: 210, end: 26}),
    flash(6, '#ffffff', 95),
    flash(20, '#cfe0ff', 80),
    splinters(8, ['#ffe45e', '#8fb7ff'], 10),
    ring(7, '#8fb7ff', [120, 200], 240),
  ),
  KILLING_LOVERS: death(
    pop('broken-heart', '#e0466a', {frame: 26, size: 150, rise: 30}),
    pop('hearts', '#ff7a9a', {size: 150, end: 22}),
    ring(26, '#ff7a9a'),
    splinters(27, ['#ff7a9a', '#c8354a'], 10),
  ),
  KILLING_GHOST_LADY: death(
    pop('spectre', '#cfeaff', {size: 160, rise: 80}),
    ring(14, '#8fd0ea'),
    flash(14, '#cfeaff', 45),
  ),
  KILLING_SIREN: death(
    rising(6, ['bubble'], ['#cfeaff', '#5ac4d8'], 14, {size: 44}),
    pop('drowning', '#5ac4d8', {size: 160}),
    flash(16, '#2f6fb0', 60),
  ),
  KILLING_BLIGHT: death(
    pop('death-skull', '#e8f0d0', {frame: 24, size: 110, rise: 40}),
    rising(0, ['poison-cloud'], ['#8fd06a', '#5a8a3c'], 8, {size: 90}),
    flash(22, '#8fd06a', 55),
  ),
  KILLING_HORSEMAN: death(
    impact(18, '#ffd98a'),
    strike('pumpkin-lantern', '#f48a3c', {from: [320, -60], spin: 280, hit: 18, size: 130, end: 24}),
    splinters(19, sparks, 12),
    flash(18, '#f48a3c', 55),
  ),
  KILLING_SECT_LEADER_SUICIDE: death(
    pop('cultist', '#b79cff', {size: 160, rise: 70}),
    ring(14, '#8f5ad8'),
    rising(10, ['candle-flame'], ['#b79cff', '#8f5ad8'], 8, {size: 50}),
  ),
  KILLING_SECT_TARGET: death(
    impact(18, '#b79cff'),
    strike('sacrificial-dagger', '#cfc4ff', {from: [120, -140], hit: 18, size: 150}),
    flash(18, '#8f5ad8', 60),
    splinters(19, ['#8f5ad8', '#c8354a']),
  ),
  KILLING_SECT_MEMBER: death(
    pop('hood', '#8f5ad8', {size: 140, rise: 40}),
    rising(8, ['candle-flame'], ['#f4b25b', '#b79cff'], 8, {size: 46}),
    ring(16, '#8f5ad8'),
  ),
  KILLING_INSTIGATOR: death(
    splinters(24, sparks, 9),
    pop('megaphone', '#f48a3c', {size: 150}),
    impact(24, '#ff5a3c'),
    flash(24, '#ff5a3c', 50),
  ),
  KILLING_ALCHEMIST: death(
    rising(16, ['bubble'], ['#8fd06a', '#5ac48a', '#c4e05a'], 12, {size: 44}),
    strike('round-potion', '#8fd06a', {from: [300, -80], spin: 300, hit: 16, size: 110, end: 20}),
    splinters(17, ['#c4f0e0', '#8fd06a'], 10),
    flash(16, '#8fd06a', 55),
  ),
  KILLING_WITCH: death(
    pop('death-skull', '#e8f0d0', {frame: 24, size: 110, rise: 40}),
    rising(6, ['bubble'], ['#b05ad8', '#7a3fb0', '#8fd06a'], 12, {size: 46}),
    pop('standing-potion', '#b05ad8', {size: 120, end: 22}),
    flash(22, '#b05ad8', 55),
  ),
  KILLING_BULLY: death(
    impact(17, '#fff0c2'),
    strike('rock', '#a9a3bc', {from: [320, -40], spin: 260, hit: 17, size: 130, end: 46}),
    splinters(18, stone, 12),
    flash(17, '#ffffff', 50),
  ),
  KILLING_EVIL_DETECTIVE: death(
    pop('magnifying-glass', '#8fb7ff', {size: 150, end: 32}),
    impact(34, '#ff5a6a'),
    pop('death-skull', '#ffe0e0', {frame: 34, size: 120}),
    flash(34, '#c8354a', 60),
  ),
  KILLING_JUDGE: death(
    impact(18, '#ffd98a', [100, 190]),
    swing('gavel', '#c98f3d'),
    flash(18, '#ffd98a', 45),
    ring(19, '#ffd98a', [100, 190]),
    splinters(19, ['#c98f3d', '#8a5a2c'], 8, [100, 190]),
  ),
  KILLING_CANNI: death(jaws(4, '#fff8e6', '#c8354a'), splinters(18, red, 12), flash(18, '#c8354a', 50)),
  KILLING_TRAP: death(
    jaws(8, '#dfe4f2', '#8a5a4a'),
    impact(22, '#ffd98a'),
    splinters(23, stone, 10),
    flash(22, '#ffffff', 45),
  ),
  KILLING_SUICIDE: death(
    pop('ghost', '#e6e9f7', {size: 140, rise: 90, end: 56}),
    ring(6, '#8fb7ff'),
    splinters(4, ['#cfe0ff', '#8fb7ff'], 8),
  ),
  KILLING_PRIEST: death(
    impact(18, '#cfeaff'),
    strike('holy-water', '#8fd0ea', {from: [300, -70], spin: 320, hit: 18, size: 110, end: 22}),
    rising(18, ['drop'], ['#cfeaff', '#8fd0ea'], 9, {size: 40}),
    flash(18, '#cfeaff', 85),
    ring(19, '#ffe6a3'),
  ),
  KILLING_BUNNY: death(
    splinters(18, ['#f7a8c4', '#a8e0c4', '#ffe08a', '#b8b0f0'], 18, [120, 140], 120),
    strike('easter-egg', '#f7a8c4', {from: [120, -90], spin: 200, hit: 16, size: 120, end: 18}),
    pop('rabbit-head', '#fff4ea', {frame: 20, size: 120}),
    flash(17, '#ffe6f0', 60),
  ),

  PHASE_TRANSITION_DAY: day,
  PHASE_TRANSITION_NIGHT: night,
  PHASE_TRANSITION_RAIN: rain,
  PHASE_TRANSITION_TIME_TRAVEL: timeTravel,
  HERO_CURTAIN: curtain,
  SEND: send,
} satisfies Record<string, () => Lottie>
