/** React Native's native animations. What moves is shown where it arrives; what moves for ever stays where it began. */

type Tag = number
interface Timing {
  readonly toValue?: number
  readonly frames?: readonly number[]
  readonly iterations?: number
}
type Finish = (result: {finished: boolean; value?: number; offset?: number}) => void

function interpolate(value: number, inputs: readonly number[], outputs: readonly number[]) {
  const last = inputs.length - 1
  // The search skips index 0, so the stretch found has an input on its left. A value past the last
  // input finds nothing and uses the last stretch. Clamping the part to 0..1 then holds the end
  // output: with inputs 0, 1 and outputs 0, 100, the value 0.25 gives 25 and 2 gives 100.
  const next = inputs.findIndex((input, index) => index > 0 && value <= input)
  const to = next < 0 ? last : next
  const part = (value - inputs[to - 1]!) / (inputs[to]! - inputs[to - 1]!)
  return outputs[to - 1]! + Math.min(1, Math.max(0, part)) * (outputs[to]! - outputs[to - 1]!)
}

export class Animations {
  private readonly nodes = new Map<Tag, Record<string, any>>()
  /**
   * From child to parent, one parent each: a later connection replaces the earlier one.
   * Interpolations look up their source here, while style, props and transform nodes carry the
   * tags they read in their own config.
   */
  private readonly parents = new Map<Tag, Tag>()
  private readonly propsNodes = new Map<Tag, Tag>()

  constructor(
    private readonly later: (run: () => void, ms: number) => void,
    /** Called when a view may look different, of which React Native's renderer knows nothing. */
    private readonly onChange: () => void,
  ) {}

  readonly module = {
    // The config is copied because setValue writes into it, and the caller's object must stay as
    // it was.
    createAnimatedNode: (node: Tag, config: object) => void this.nodes.set(node, {...config}),
    dropAnimatedNode: (node: Tag) => void this.nodes.delete(node),
    connectAnimatedNodes: (parent: Tag, child: Tag) => void this.parents.set(child, parent),
    connectAnimatedNodeToView: (node: Tag, view: Tag) => {
      this.propsNodes.set(view, node)
      this.onChange()
    },
    // A view's new node is connected before its old one is disconnected.
    disconnectAnimatedNodeFromView: (node: Tag, view: Tag) => {
      if (this.propsNodes.get(view) === node) this.propsNodes.delete(view)
    },
    setAnimatedNodeValue: (node: Tag, value: number) => this.setValue(node, value),
    startAnimatingNode: (_id: number, node: Tag, {toValue, frames = [], iterations = 1}: Timing, finish: Finish) => {
      // A negative count means an endless loop: the value keeps its start and finish is not
      // called.
      if (iterations < 0) return
      if (toValue !== undefined) this.setValue(node, toValue)
      // A frame counts as 16 ms, so 60 frames run twice finish after 1920 ms. The node already
      // holds its end value by then. Without frames the delay is 0, but finish still goes through
      // later.
      this.later(() => finish({finished: true}), frames.length * iterations * 16)
    },
  }

  /** The properties that animations give a view. */
  propsOf(view: Tag): Record<string, any> {
    const node = this.propsNodes.get(view)
    return node === undefined ? {} : this.read(node)
  }

  private setValue(node: Tag, value: number) {
    const config = this.nodes.get(node)
    if (config) config.value = value
    this.onChange()
  }

  /**
   * Walks from a node down to the values it depends on. Nothing is cached, so a changed value
   * shows at the next read.
   */
  private read(node: Tag): any {
    const config = this.nodes.get(node)
    const readAll = (tags: Record<string, Tag>) =>
      Object.fromEntries(Object.entries(tags).map(([name, tag]) => [name, this.read(tag)]))
    switch (config?.type) {
      case 'value':
        return config.value + config.offset
      case 'interpolation':
        return interpolate(this.read(this.parents.get(node)!), config.inputRange, config.outputRange)
      case 'transform':
        return config.transforms.map(({property, nodeTag, value}: any) => ({
          [property]: nodeTag === undefined ? value : this.read(nodeTag),
        }))
      case 'style':
        return readAll(config.style)
      case 'props': {
        // Style entries are lifted to the top level and win over props of the same name.
        const {style, ...rest} = readAll(config.props)
        return {...rest, ...style}
      }
      default:
        return undefined
    }
  }
}
