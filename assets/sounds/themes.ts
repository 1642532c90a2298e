/**
 * The melodies of the village, as steps of a scale (see `readNotes`), an eighth each step.
 * The same theme sounds homely in one mode and sinister in another.
 */
interface Theme {
  /** Eighths in a bar. */
  bar: number
  sections: Record<string, {melody: string; chords: string}>
}

export const themes: Record<string, Theme> = {
  /** A round dance in 6/8: the main theme. */
  lantern: {
    bar: 6,
    sections: {
      A: {
        melody: `5/2 3/1 1/2 3/1 | 5/2 6/1 5/3 | 8/2 7/1 6/2 5/1 | 6/3 4/3 |
          5/2 3/1 1/2 3/1 | 5/2 6/1 8/3 | 9/2 8/1 7/2 6/1 | 5/5 ./1`,
        chords: '1 3 6 4 1 1 2 5',
      },
      B: {
        melody: `10/3 9/2 8/1 | 7/2 8/1 5/3 | 6/2 7/1 8/2 6/1 | 5/5 ./1 |
          4/2 5/1 6/2 8/1 | 7/2 6/1 5/3 | 4/2 3/1 2/2 0/1 | 1/5 ./1`,
        chords: '6 3 4 1 4 3 2 1',
      },
    },
  },
  /** A slow song in 4/4, made for long notes. */
  moon: {
    bar: 8,
    sections: {
      A: {
        melody: '1/3 2/1 3/4 | 5/3 4/1 3/4 | 6/3 5/1 3/2 2/2 | 2/6 ./2 | 1/3 2/1 3/4 | 5/3 6/1 8/4 | 7/2 6/2 5/2 3/2 | 1/6 ./2',
        chords: '1 3 4 5 1 1 3 1',
      },
      B: {
        melody: '8/4 7/2 6/2 | 5/3 6/1 3/4 | 4/2 5/2 6/2 4/2 | 5/6 ./2 | 8/4 9/2 10/2 | 8/3 7/1 5/4 | 6/2 4/2 3/2 2/2 | 1/6 ./2',
        chords: '6 3 4 5 6 1 2 1',
      },
    },
  },
  /** A creeping figure in 4/4 with many rests. */
  prowl: {
    bar: 8,
    sections: {
      A: {
        melody: '1/1 . 1 2 3/2 ./2 | 3/1 . 2 1 0/2 ./2 | 1/1 . 1 2 3/2 5/2 | 4/4 3/2 ./2 | 1/1 . 1 2 3/2 ./2 | 6/1 . 5 3 4/2 ./2 | 3/1 2 1 0 2/2 0/2 | 1/4 ./4',
        chords: '1 5 1 4 1 6 5 1',
      },
      B: {
        melody: '5/4 6/2 5/2 | 8/4 ./4 | 7/4 6/2 5/2 | 6/4 ./4 | 5/4 4/2 3/2 | 4/4 6/2 5/2 | 3/2 2/2 0/2 2/2 | 1/4 ./4',
        chords: '1 6 5 4 3 4 5 1',
      },
    },
  },
  /** A limping waltz. */
  puppet: {
    bar: 6,
    sections: {
      A: {
        melody: '1/2 3/2 5/2 | 6/4 5/2 | 4/2 3/2 2/2 | 3/4 ./2 | 1/2 3/2 5/2 | 8/4 7/2 | 6/2 5/2 4/2 | 5/4 ./2',
        chords: '1 4 2 1 1 6 4 5',
      },
      B: {
        melody: '8/3 7/1 6/2 | 7/3 6/1 5/2 | 6/3 5/1 4/2 | 5/4 3/2 | 4/2 5/2 6/2 | 5/2 3/2 1/2 | 2/2 3/2 0/2 | 1/4 ./2',
        chords: '6 5 4 3 2 1 5 1',
      },
    },
  },
  /** A walk to the market square. */
  market: {
    bar: 8,
    sections: {
      A: {
        melody:
          '3/1 5 5 3 6/2 5/2 | 4/1 5 4 3 2/2 ./2 | 3/1 5 5 3 6/2 8/2 | 7/1 6 5 7 8/2 ./2 | 3/1 5 5 3 6/2 5/2 | 4/1 6 5 4 3/2 5/2 | 6/1 5 4 3 2/2 5/2 | 1/4 ./4',
        chords: '1 2 6 5 1 4 5 1',
      },
      B: {
        melody: '8/3 9/1 10/2 8/2 | 7/3 8/1 5/4 | 6/3 7/1 8/2 6/2 | 5/6 ./2 | 4/3 5/1 6/2 4/2 | 3/3 5/1 8/4 | 7/1 6 5 4 3/2 2/2 | 1/4 ./4',
        chords: '6 3 4 1 2 1 5 1',
      },
      C: {
        melody: '5/4 3/4 | 6/4 4/4 | 5/2 4/2 3/2 2/2 | 3/6 ./2 | 6/4 8/4 | 7/4 5/4 | 6/2 5/2 4/2 3/2 | 2/6 ./2',
        chords: '1 4 5 1 6 3 4 5',
      },
    },
  },
  /** Four bars that end a story. */
  ending: {
    bar: 8,
    sections: {
      A: {melody: '1/1 3 5 8 7/2 8/2 | 6/1 8 9 10 9/2 8/2 | 9/2 8/1 7 8/2 9/2 | 8/8', chords: '1 4 5 1'},
      B: {melody: '5/3 4/1 3/2 2/2 | 3/3 2/1 1/2 0/2 | -1/2 0/2 1/2 2/2 | 1/8', chords: '1 6 4 1'},
    },
  },
}

/** Semitones above the root. */
export const modes: Record<string, number[]> = {
  major: [0, 2, 4, 5, 7, 9, 11],
  lydian: [0, 2, 4, 6, 7, 9, 11],
  mixolydian: [0, 2, 4, 5, 7, 9, 10],
  dorian: [0, 2, 3, 5, 7, 9, 10],
  minor: [0, 2, 3, 5, 7, 8, 10],
  harmonic: [0, 2, 3, 5, 7, 8, 11],
  phrygian: [0, 1, 3, 5, 7, 8, 10],
  oriental: [0, 1, 4, 5, 7, 8, 11],
  gypsy: [0, 2, 3, 6, 7, 8, 11],
}
