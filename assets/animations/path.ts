/** A shape as Lottie wants it: corners, and the handles that lead into and out of each. */
interface Outline {
  /**
   * Handles are distances from their own corner, not places; the three lists have one entry per
   * corner.
   */
  i: Point[]
  o: Point[]
  v: Point[]
  c: boolean
}
type Point = [x: number, y: number]

/**
 * How many numbers complete a command. Z needs none, so it is complete as soon as its letter is
 * read.
 */
const argumentsOf: Record<string, number> = {M: 2, L: 2, H: 1, V: 1, C: 6, S: 4, Q: 4, T: 2, A: 7, Z: 0}

/** Splits path data into commands; the flags of an arc may stand without any gap: `a4 4 0 012 3`. */
function commands(data: string): [letter: string, values: number[]][] {
  const result: [string, number[]][] = []
  const token = /\s*,?\s*(?:([a-z])|(-?(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?))/iy
  let letter = ''
  let values: number[] = []
  for (;;) {
    // At the fourth and fifth number of an arc only one digit may be read: `0110 0` is 0, 1, 10,
    // 0.
    const flag = letter.toUpperCase() === 'A' && (values.length === 3 || values.length === 4)
    const pattern = flag ? /\s*,?\s*(?:([a-z])|([01]))/iy : token
    // Both patterns are sticky and have to go on from the same place, so the position is handed
    // over and back.
    pattern.lastIndex = token.lastIndex
    const match = pattern.exec(data)
    if (!match) break
    token.lastIndex = pattern.lastIndex
    if (match[1]) {
      letter = match[1]
      values = []
    } else {
      values.push(Number(match[2]))
    }
    if (values.length === argumentsOf[letter.toUpperCase()]) {
      result.push([letter, values])
      values = []
      // Further pairs after a move are lines.
      if (letter === 'M') letter = 'L'
      if (letter === 'm') letter = 'l'
    }
  }
  return result
}

/** An arc of an ellipse as cubic curves, none longer than a quarter. */
function arc([x1, y1]: Point, [rx, ry, turn, large, sweep, x2, y2]: number[]): number[][] {
  if (x1 === x2 && y1 === y2) return []
  if (!rx || !ry) return [[x1, y1, x2!, y2!, x2!, y2!]]
  const angle = (turn! * Math.PI) / 180
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  const dx = (cos * (x1 - x2!) + sin * (y1 - y2!)) / 2
  const dy = (cos * (y1 - y2!) - sin * (x1 - x2!)) / 2
  // Radii too small to span both ends grow together until they do: 5 and 5 over a distance of 20
  // become 10 and 10.
  const grow = Math.max(1, Math.hypot(dx / rx, dy / ry))
  const [a, b] = [Math.abs(rx) * grow, Math.abs(ry) * grow]
  // Two such ellipses pass through both ends; the flags choose the centre by the sign. Rounding
  // could push the value under the root below zero, hence the limit.
  const rest = Math.sqrt(Math.max(0, (a * b) ** 2 / ((a * dy) ** 2 + (b * dx) ** 2) - 1)) * (large === sweep ? -1 : 1)
  const [cx, cy] = [(rest * a * dy) / b, (-rest * b * dx) / a]
  const start = Math.atan2((dy - cy) / b, (dx - cx) / a)
  let span = Math.atan2((-dy - cy) / b, (-dx - cx) / a) - start
  // The difference of two angles may run the wrong way round; a full turn brings it to the side
  // that the flag asks for.
  if (sweep && span < 0) span += 2 * Math.PI
  if (!sweep && span > 0) span -= 2 * Math.PI
  const place = (x: number, y: number): Point => [
    cos * (a * x + cx) - sin * (b * y + cy) + (x1 + x2!) / 2,
    sin * (a * x + cx) + cos * (b * y + cy) + (y1 + y2!) / 2,
  ]
  // The tiny subtraction keeps a half circle at two pieces when rounding makes it a hair longer.
  const pieces = Math.ceil(Math.abs(span) / (Math.PI / 2) - 1e-6) || 1
  const step = span / pieces
  // Length of the handles on a unit circle: a quarter gives about 0.552.
  const reach = (4 / 3) * Math.tan(step / 4)
  return Array.from({length: pieces}, (_, index) => {
    const from = start + index * step
    const to = from + step
    return [
      ...place(Math.cos(from) - reach * Math.sin(from), Math.sin(from) + reach * Math.cos(from)),
      ...place(Math.cos(to) + reach * Math.sin(to), Math.sin(to) - reach * Math.cos(to)),
      ...place(Math.cos(to), Math.sin(to)),
    ]
  })
}

/** Reads SVG path data; each closed or open piece becomes an outline, moved and scaled. */
export function outlines(data: string, scale = 1, shift: Point = [0, 0]): Outline[] {
  const result: Outline[] = []
  let outline: Outline | undefined
  let at: Point = [0, 0]
  let start: Point = [0, 0]
  let mirrored: Point | undefined
  let last = ''
  // A tenth of a unit shows in large shapes only.
  const steps = scale < 0.16 ? 2 : 10
  const round = (value: number) => Math.round(value * steps) / steps
  const handle = (x: number, y: number, [toX, toY]: Point): Point => [round((x - toX) * scale), round((y - toY) * scale)]

  const begin = () => {
    outline = {i: [[0, 0]], o: [[0, 0]], v: [[round(at[0] * scale + shift[0]), round(at[1] * scale + shift[1])]], c: false}
    result.push(outline)
  }
  const curve = ([x1, y1, x2, y2, x, y]: number[]) => {
    // After a Z there is no open piece; drawing goes on from where the closed one began.
    if (!outline) begin()
    // Must come before `at` moves on: the handle belongs to the corner that is being left.
    outline!.o[outline!.o.length - 1] = handle(x1!, y1!, at)
    // Kept unrounded, so that rounding errors don't add up along the path.
    at = [x!, y!]
    outline!.v.push([round(x! * scale + shift[0]), round(y! * scale + shift[1])])
    outline!.i.push(handle(x2!, y2!, at))
    outline!.o.push([0, 0])
    mirrored = [2 * x! - x2!, 2 * y! - y2!]
  }
  const line = (x: number, y: number) => curve([...at, x, y, x, y])
  const bow = (x1: number, y1: number, x: number, y: number) => {
    curve([at[0] + ((x1 - at[0]) * 2) / 3, at[1] + ((y1 - at[1]) * 2) / 3, x + ((x1 - x) * 2) / 3, y + ((y1 - y) * 2) / 3, x, y])
    // `curve` has just mirrored the cubic handle, but a T after this needs the quadratic one.
    mirrored = [2 * x - x1, 2 * y - y1]
  }

  for (const [letter, numbers] of commands(data)) {
    const command = letter.toUpperCase()
    const base: Point = letter === command ? [0, 0] : at
    const values = numbers.map((value, index) => {
      // Radii, angle and flags are no places; only the last two numbers of an arc move with the
      // pen.
      if (command === 'A') return index < 5 ? value : value + base[index - 5]!
      return value + (command === 'V' ? base[1] : base[index % 2]!)
    })
    const [a = 0, b = 0, c = 0, d = 0] = values
    const smooth = mirrored && (command === 'S' ? /[CS]/ : /[QT]/).test(last) ? mirrored : at
    if (command === 'M') {
      at = start = [a, b]
      outline = undefined
      begin()
    } else if (command === 'L') line(a, b)
    else if (command === 'H') line(a, at[1])
    else if (command === 'V') line(at[0], a)
    else if (command === 'C') curve(values)
    else if (command === 'S') curve([...smooth, ...values])
    else if (command === 'Q') bow(a, b, c, d)
    else if (command === 'T') bow(smooth[0], smooth[1], a, b)
    else if (command === 'A') for (const piece of arc(at, values)) curve(piece)
    else if (command === 'Z' && outline) {
      outline.c = true
      at = start
      outline = undefined
    }
    last = command
  }
  // A move with nothing drawn after it leaves a single corner, which is dropped.
  return result.filter(one => one.v.length > 1)
}
