/** How things move, by name. Steps are spread evenly over the time. */
export interface Step {
  readonly opacity?: number
  readonly scale?: number
  readonly x?: number
  readonly y?: number
  readonly rotate?: number
  readonly flipX?: number
  readonly flipY?: number
}

const motions = {
  pulse: [{scale: 1}, {scale: 1.12}, {scale: 1}],
  /** Marks what the player has not used yet. */
  hintPulse: [{scale: 0.9}, {scale: 1.1}, {scale: 0.9}],
  /** For what waits to be tapped; calm enough to stay. */
  glow: [{opacity: 1}, {opacity: 0.55}, {opacity: 1}],
  popIn: [
    {scale: 0.5, opacity: 0},
    {scale: 1.08, opacity: 1},
    {scale: 1, opacity: 1},
  ],
  zoomIn: [
    {scale: 0.3, opacity: 0},
    {scale: 1, opacity: 1},
  ],
  zoomOut: [
    {scale: 1, opacity: 1},
    {scale: 0.3, opacity: 0},
  ],
  fadeIn: [{opacity: 0}, {opacity: 1}],
  fadeOut: [{opacity: 1}, {opacity: 0}],
  fadeInUp: [
    {y: 28, opacity: 0},
    {y: 0, opacity: 1},
  ],
  fadeInDown: [
    {y: -28, opacity: 0},
    {y: 0, opacity: 1},
  ],
  fadeInDownBig: [
    {y: -600, opacity: 0},
    {y: 0, opacity: 1},
  ],
  fadeInUpBig: [
    {y: 320, opacity: 0},
    {y: 0, opacity: 1},
  ],
  fadeInLeft: [
    {x: -28, opacity: 0},
    {x: 0, opacity: 1},
  ],
  fadeInRight: [
    {x: 28, opacity: 0},
    {x: 0, opacity: 1},
  ],
  fadeInLeftBig: [
    {x: -320, opacity: 0},
    {x: 0, opacity: 1},
  ],
  fadeInRightBig: [
    {x: 320, opacity: 0},
    {x: 0, opacity: 1},
  ],
  flipInX: [{flipX: 90, opacity: 0}, {flipX: -18, opacity: 1}, {flipX: 0}],
  flipInY: [{flipY: 90, opacity: 0}, {flipY: -18, opacity: 1}, {flipY: 0}],
  fadeOutUp: [
    {y: 0, opacity: 1},
    {y: -28, opacity: 0},
  ],
  fadeOutDown: [
    {y: 0, opacity: 1},
    {y: 40, opacity: 0},
  ],
  /** Fades in, stays for a while, and fades out. */
  appearBriefly: [{opacity: 0}, {opacity: 1}, {opacity: 1}, {opacity: 1}, {opacity: 0}],
  /** Twice, and gone. */
  flash: [{opacity: 0}, {opacity: 1}, {opacity: 0}, {opacity: 1}, {opacity: 0}],
  spin: [{rotate: 0}, {rotate: 360}],
  swing: [{rotate: 0}, {rotate: 9}, {rotate: -7}, {rotate: 4}, {rotate: 0}],
  shake: [{x: 0}, {x: -8}, {x: 8}, {x: -5}, {x: 5}, {x: 0}],
  bob: [{y: 0}, {y: -6}, {y: 0}],
  bloom: [
    {scale: 0.1, opacity: 0},
    {scale: 0.7, opacity: 1},
    {scale: 1, opacity: 1},
  ],
  /** Grows slowly and settles: a small mark that somebody should notice. */
  swell: [
    {scale: 0.3, opacity: 0},
    {scale: 0.55, opacity: 0.4},
    {scale: 0.8, opacity: 0.8},
    {scale: 1.05, opacity: 1},
    {scale: 1.25},
    {scale: 1},
  ],
} as const satisfies Record<string, readonly Step[]>
export type MotionName = keyof typeof motions
/** By name, or by steps that only one place knows: a flight from here to there. These have to stay the same array while they are played. */
export type Movement = MotionName | readonly Step[]
export const stepsOf = (movement: Movement): readonly Step[] =>
  typeof movement === 'string' ? motions[movement] : movement

export interface MotionOptions {
  /** One round, in ms. */
  duration?: number
  delay?: number
  /** Rounds; `Infinity` for as long as it is shown. */
  repeat?: number
  /** At a constant speed, without easing. */
  isLinear?: boolean
}
