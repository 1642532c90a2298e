/** Animations that are more than one blow: the turns of day and night, the curtain, the letter. */
import {animation, box, circle, fill, glyph, group, layer, part, path, stroke, type Layer} from './lottie'

const size: [number, number] = [400, 400]
/** What lies inside the round window through which the village is seen. */
const round = path('M200 30A170 170 0 1 1 199.9 30Z')
/**
 * Shapes and layers are listed front to back: the coloured ring, 14 wide, lies on the dark one, 24
 * wide, and leaves 5 of it showing on either side. For the same reason a scene lists `sky` last,
 * or it would hide what follows it.
 */
const frame = (color: string): Layer => layer([...round, stroke(color, 14), stroke('#1d1a3a', 24)])
const sky = (color: string): Layer => layer([...round, fill(color)])

/** Hills with a few roofs and lit windows, drawn inside the round window. */
const village = (hill: string, back: string, roof: string, light: string): Layer =>
  layer([
    group([
      ...[
        [128, 274],
        [152, 274],
        [262, 284],
      ].flatMap(([x, y]) => box([9, 11], [x!, y!], 2)),
      fill(light),
    ]),
    group([...path('M108 262L140 232L172 262ZM240 272L264 246L288 272Z'), fill(roof)]),
    group([...path('M116 260H164V300H116ZM248 270H280V306H248Z'), fill(hill)]),
    group([...path('M38 252C90 272 150 300 220 296S330 270 362 252A170 170 0 0 1 38 252Z'), fill(hill)]),
    group([...path('M32 226C90 200 130 214 180 244S300 214 368 226A170 170 0 0 1 32 226Z'), fill(back)]),
  ])

/**
 * Drawn round 0 0, so it grows and turns about its own centre. It pops up past its size and then
 * twinkles, in percent times `big`: 0.7 gives 0, 84, 49, 80.5 and 56. The last step comes 100
 * frames after `start`, so a star that starts at 56 is still changing when a scene of 150 frames
 * ends.
 */
const star = (x: number, y: number, big: number, start: number): Layer =>
  layer([...path('M0 -10C1 -2 2 -1 10 0C2 1 1 2 0 10C-1 2 -2 1 -10 0C-2 -1 -1 -2 0 -10Z'), fill('#fff4cf')], {
    at: [x, y],
    scale: [
      [start, [0, 0], 'out'],
      [start + 16, [big * 120, big * 120]],
      [start + 40, [big * 70, big * 70]],
      [start + 70, [big * 115, big * 115]],
      [start + 100, [big * 80, big * 80]],
    ],
    turn: [
      [start, -40],
      [start + 40, 0],
    ],
  })

export const day = () => {
  const rays = Array.from({length: 12}, (_, index) => {
    const angle = (index / 12) * 2 * Math.PI
    const point = (far: number, off = 0) => `${Math.cos(angle + off) * far} ${Math.sin(angle + off) * far}`
    // The foot lies 0.1 radian to either side at distance 60, the tip on the ray itself, long and
    // short in turn. Index 0 gives about 59.7 -6, then 96 0, then 59.7 6.
    return path(`M${point(60, -0.1)}L${point(index % 2 ? 84 : 96)}L${point(60, 0.1)}Z`)
  }).flat()
  // Shared by disc and rays to keep them on one centre. It starts at height 330, behind the hills,
  // and is up by frame 46. The cast stops the tuples and 'out' from widening to plain arrays and
  // strings.
  const rise = {
    at: [
      [0, [200, 330], 'out'],
      [46, [200, 146]],
      [150, [200, 140]],
    ] as [number, number[], 'out'?][],
  }
  // Here `big` is already a percentage, while in `star` it is a factor.
  const cloud = (y: number, from: number, to: number, big: number) =>
    layer([...path('M-50 14A17 17 0 0 1 -36 -14A26 26 0 0 1 10 -22A20 20 0 0 1 44 -6A12 12 0 0 1 44 14Z'), fill('#ffffff', 92)], {
      at: [
        [0, [from, y], 'out'],
        [150, [to, y]],
      ],
      scale: [big, big],
      opacity: [
        [6, 0],
        [30, 100],
      ],
    })
  // The order does the hiding: the hills cover the low sun, and the disc covers the rays while
  // they are at 30 percent, when their tips reach only 28.8.
  return animation(150, size, [
    frame('#f4b25b'),
    village('#5f8f52', '#86b56b', '#a9503a', '#ffe6a3'),
    cloud(124, 100, 122, 80),
    cloud(182, 306, 284, 68),
    layer([group([circle([92, 92]), fill('#ffd45e'), stroke('#f4a53c', 6)])], rise),
    layer([...rays, fill('#ffdf8a')], {
      ...rise,
      turn: [
        [0, 0, 'line'],
        [150, 60],
      ],
      scale: [
        [20, [30, 30], 'out'],
        [56, [100, 100]],
      ],
    }),
    sky('#8fd0ea'),
  ])
}

/**
 * The moon comes to rest at 208, not 200, so it has a path of its own. The halo does not rise with
 * it: it waits at 208 138, fades in from frame 14 to 40 as the moon arrives, and pulses behind it.
 */
export const night = () =>
  animation(150, size, [
    frame('#8f86d8'),
    village('#1c1b45', '#2b2a66', '#3b2f63', '#f4b25b'),
    star(110, 110, 1, 20),
    star(152, 170, 0.7, 30),
    star(300, 130, 0.9, 26),
    star(280, 76, 0.6, 38),
    star(196, 64, 0.8, 44),
    star(84, 176, 0.6, 50),
    star(326, 192, 0.7, 56),
    layer([...path('M18 -50A52 52 0 1 0 50 18A42 42 0 0 1 18 -50Z'), fill('#fff0c2'), stroke('#f4d58b', 4)], {
      at: [
        [0, [200, 330], 'out'],
        [46, [208, 140]],
        [150, [208, 134]],
      ],
      turn: [
        [0, -60, 'out'],
        [50, 0],
        [150, 5],
      ],
    }),
    layer(
      [
        circle([
          [20, [60, 60], 'out'],
          [70, [190, 190]],
          [110, [176, 176]],
          [150, [190, 190]],
        ]),
        fill('#6e66c4', 40),
      ],
      {
        at: [208, 138],
        opacity: [
          [14, 0],
          [40, 100],
        ],
      },
    ),
    sky('#24235c'),
  ])

/** Loops without a seam: every drop falls once in each round. */
export const rain = () => {
  const shower = [
    [-104, 14],
    [-66, -30],
    [-30, 20],
    [8, -18],
    [44, 16],
    [80, -26],
    [112, 10],
  ].flatMap(([x, y]) => path(`M${x! + 5} ${y! - 18}L${x! - 5} ${y! + 18}`))
  // A fall takes 30 of the 60 frames. The one starting at 45 would end at 75, so it is drawn
  // twice: from 45 to the end, and from -15, which shows its second half in frames 0 to 15. Both
  // take their sideways shift from `start`, not `from`, or the drops would jump at the seam; the
  // shifts are 0, 17, 12 and 7.
  const drops = [0, 15, 30, 45].flatMap(start =>
    (start > 30 ? [start, start - 60] : [start]).map(from =>
      layer([...shower, stroke('#bfe3ff', 6)], {
        at: [
          [from, [204 + ((start * 7) % 22), 168], 'line'],
          [from + 30, [188 + ((start * 7) % 22), 312]],
        ],
        opacity: [
          [from, 0],
          [from + 6, 95],
          [from + 22, 95],
          [from + 30, 0],
        ],
        from: Math.max(0, from),
        until: Math.min(60, from + 30),
      }),
    ),
  )
  const cloud = path('M-92 34A34 34 0 0 1 -78 -30A48 48 0 0 1 6 -48A42 42 0 0 1 82 -18A27 27 0 0 1 84 34Z')
  // Both clouds are back at frame 60 where they were at 0, as the loop needs. They stand before
  // the frame and overlap its ring, while the drops stay behind it.
  return animation(60, size, [
    layer([...cloud, fill('#e6e9f7'), stroke('#1d1a3a', 8)], {
      at: [
        [0, [190, 150]],
        [30, [198, 146]],
        [60, [190, 150]],
      ],
    }),
    layer([...cloud, fill('#9aa3cc'), stroke('#1d1a3a', 8)], {
      at: [
        [0, [256, 134]],
        [30, [248, 138]],
        [60, [256, 134]],
      ],
      scale: [78, 78],
    }),
    frame('#7fb4e0'),
    ...drops,
    sky('#3b5487'),
  ])
}

export const timeTravel = () => {
  // The box reaches 8 past the pivot, so a hand of 98 goes from -90 to 8. Negative degrees turn it
  // backwards, and whole turns leave it pointing straight up: 6 ends at -2160, 1 at -360.
  const hand = (length: number, width: number, turns: number) =>
    layer([box([width, length], [0, -length / 2 + 8], width / 2), fill('#3a2a1e')], {
      at: [200, 200],
      turn: [
        [10, 40, 'in'],
        [150, -360 * turns],
      ],
    })
  const marks = Array.from({length: 12}, (_, index) => group([box([6, index % 3 ? 12 : 22], [0, -112], 3), fill('#8a5a2c')], {turn: index * 30}))
  // The arc spans 60 degrees, so three of them set 120 apart leave equal gaps. Its start stays at
  // 0 while its end runs to 100 percent by frame 40, which makes it grow as it spins back two and
  // a half turns.
  const swirl = (turn: number, color: string) =>
    layer(
      [
        ...path('M0 -182A182 182 0 0 1 158 -91'),
        part(
          [
            [4, 0],
            [40, 0],
            [150, 0],
          ],
          [
            [4, 0, 'out'],
            [40, 100],
          ],
        ),
        stroke(color, 16),
      ],
      {
        at: [200, 200],
        turn: [
          [0, turn, 'in'],
          [150, turn - 900],
        ],
      },
    )
  // Lasts 30 frames longer than the hands and swirls, whose last key is at 150; in that time just
  // the dial swells and shrinks.
  return animation(180, size, [
    layer([circle([22, 22]), fill('#c2661e')], {
      at: [200, 200],
      scale: [
        [0, [0, 0], 'out'],
        [14, [100, 100]],
      ],
    }),
    hand(98, 9, 6),
    hand(66, 13, 1),
    layer([...marks, group([circle([270, 270]), fill('#fff3d6'), stroke('#c98f3d', 16), stroke('#1d1a3a', 26)])], {
      at: [200, 200],
      scale: [
        [0, [0, 0], 'out'],
        [12, [110, 110]],
        [20, [100, 100]],
        [150, [100, 100]],
        [166, [106, 106]],
        [180, [94, 94]],
      ],
    }),
    swirl(0, '#b79cff'),
    swirl(120, '#f4b25b'),
    swirl(240, '#7fd3d8'),
  ])
}

/** Forwards it opens, backwards it closes. */
export const curtain = () => {
  // The sign of the scale mirrors the right half, which then hangs leftwards from 240. The cloth
  // is 126 wide, so the halves cover 0 to 126 and 114 to 240 and overlap by 12 in the middle,
  // leaving no gap. At 13 percent each is gathered to about 16.
  const half = (side: 1 | -1): Layer => {
    const folds = Array.from({length: 4}, (_, index) => {
      const x = index * 31
      return group([...path(`M${x + 9} 0C${x + 3} 140 ${x + 14} 260 ${x + 7} 384L${x + 19} 384C${x + 25} 260 ${x + 15} 140 ${x + 20} 0Z`), fill('#7d1f35')])
    })
    const hem = [group([...path('M0 380C30 392 40 372 62 382S100 392 126 380V392C100 404 80 386 62 394S24 404 0 392Z'), fill('#f4b25b')])]
    const cloth = group([...path('M0 0H126V384C100 396 80 376 62 384S24 394 0 384Z'), fill('#b8324c')])
    return layer([...hem, ...folds, cloth], {
      at: [side === 1 ? 0 : 240, 0],
      scale: [
        [0, [100 * side, 100], 'in'],
        [14, [104 * side, 101]],
        [84, [13 * side, 100]],
        [90, [15 * side, 100]],
      ],
    })
  }
  // Comes first in the scene to hide the top edges of both halves.
  const rail = layer([
    group([...path('M0 20C20 44 40 44 60 20C80 44 100 44 120 20C140 44 160 44 180 20C200 44 220 44 240 20V0H0Z'), fill('#9c2740'), stroke('#f4b25b', 6)]),
  ])
  return animation(90, [240, 400], [rail, half(1), half(-1)])
}

/** A letter folds itself away as a paper plane. */
export const send = () =>
  animation(
    90,
    [160, 160],
    [
      layer(glyph('paper-plane', 92, '#f4b25b', '#7a4418'), {
        at: [
          [0, [44, 116], 'out'],
          [26, [78, 82]],
          [44, [70, 90], 'in'],
          [66, [190, -30], 'hold'],
          [67, [-30, 170], 'out'],
          [90, [80, 80]],
        ],
        scale: [
          [0, [0, 0], 'out'],
          [18, [110, 110]],
          [26, [100, 100]],
        ],
      }),
      ...[0, 1, 2].map(index =>
        layer([
          ...path(`M${16 + index * 20} ${104 + index * 18}L${58 + index * 16} ${62 + index * 18}`),
          part(
            [
              [48 + index * 3, 0],
              [70 + index * 3, 100],
            ],
            [
              [42 + index * 3, 0],
              [60 + index * 3, 100],
            ],
          ),
          stroke('#8fb7d8', 5),
        ]),
      ),
    ],
  )
