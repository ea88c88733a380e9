/** How a view looks just now, as far as values move it. */
export type Look = { opacity?: string; transform?: string }

/** A view that is placed by moving values. */
export type MovedView = {
  /** Puts it where its values stand. */
  update: () => void
  /** How it looks where its values stand, without putting it there. */
  look: () => Look
  values: ValueNode[]
  element: () => HTMLElement | null
}
/** The library's own view draws each step through React. */
type SteppedView = Pick<MovedView, 'update'>

/** What the browser's animation library keeps of a value, and of all that is made from it down to the views. */
export type ValueNode = {
  __getValue: () => number | string
  __addChild: (child: MovedView) => void
  __removeChild: (child: MovedView) => void
  __getChildren: () => (ValueNode | MovedView | SteppedView)[]
  /** What an interpolation is made from, and how. */
  _parent?: ValueNode
  _config?: { inputRange: readonly number[] }
  /** What a sum or a product is made from. */
  _a?: ValueNode
  _b?: ValueNode
  /** Whoever wants to hear of each step. */
  _listeners: object
}

export const isValueNode = (value: unknown): value is ValueNode =>
  typeof value === 'object' && value !== null && '__addChild' in value

/** The values that move by themselves and that this one is made from. */
export function originsOf(node: ValueNode): ValueNode[] {
  const parents = [node._parent, node._a, node._b].filter((parent) => parent !== undefined)
  return parents.length ? parents.flatMap(originsOf) : [node]
}

const below = (node: ValueNode): ValueNode[] => [node, ...node.__getChildren().filter(isValueNode).flatMap(below)]

/** Every view that hangs on a value. Nothing when somebody listens to its steps, or has to draw them himself. */
export function viewsOf(value: ValueNode): Set<MovedView> | undefined {
  const nodes = below(value)
  const views = nodes.flatMap((node) => node.__getChildren()).filter((child) => 'update' in child)
  const isHeard = nodes.some(({ _listeners }) => Object.keys(_listeners).length > 0)
  return isHeard || views.some((view) => !('look' in view)) ? undefined : new Set(views as MovedView[])
}

/** Where the way of a view bends while its value runs evenly. Nothing when that cannot be told. */
export function bendsOf({ values }: MovedView, origin: ValueNode): number[] | undefined {
  const bends: number[] = []
  for (const value of values) {
    if (value === origin || !originsOf(value).includes(origin)) continue
    const range = value._config?.inputRange ?? []
    const jumps = new Set(range).size < range.length
    if (value._parent !== origin || jumps) return undefined
    bends.push(...range)
  }
  return bends
}
