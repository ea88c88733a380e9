/** The styles that animated values can control. */
export type AnimatedStyles = { opacity?: string; transform?: string }

/** A view whose opacity or transform is controlled by animated values. */
export type MovedView = {
  /** Applies the current values to the element. */
  update: () => void
  /** Returns the styles for the current values, without applying them. */
  currentStyles: () => AnimatedStyles
  values: ValueNode[]
  getElement: () => HTMLElement | null
}
/** A view of the animation library, which renders each step through React. */
type SteppedView = Pick<MovedView, 'update'>

/** A node in the animation library's graph: a value, or one that is calculated from others. Views are its leaves. */
export type ValueNode = {
  __getValue: () => number | string
  __addChild: (child: MovedView) => void
  __removeChild: (child: MovedView) => void
  __getChildren: () => (ValueNode | MovedView | SteppedView)[]
  /** The input of an interpolation, and its ranges. */
  _parent?: ValueNode
  _config?: { inputRange: readonly number[] }
  /** The operands of a sum or a product. */
  _a?: ValueNode
  _b?: ValueNode
  /** Callbacks that receive each step. */
  _listeners: object
}

export const isValueNode = (value: unknown): value is ValueNode =>
  typeof value === 'object' && value !== null && '__addChild' in value

/** Returns the animated values from which this one is calculated. */
export function getSourceValues(node: ValueNode): ValueNode[] {
  const parents = [node._parent, node._a, node._b].filter((parent) => parent !== undefined)
  return parents.length ? parents.flatMap(getSourceValues) : [node]
}

const getNodeAndDescendants = (node: ValueNode): ValueNode[] => [
  node,
  ...node.__getChildren().filter(isValueNode).flatMap(getNodeAndDescendants),
]

/**
 * Returns all views that a value moves. Returns undefined if a listener or one of the library's own views needs each
 * step, because the browser then can't play the animation.
 */
export function getMovedViews(value: ValueNode): Set<MovedView> | undefined {
  const nodes = getNodeAndDescendants(value)
  const views = nodes.flatMap((node) => node.__getChildren()).filter((child) => 'update' in child)
  const hasListeners = nodes.some(({ _listeners }) => Object.keys(_listeners).length > 0)
  return hasListeners || views.some((view) => !('currentStyles' in view)) ? undefined : new Set(views as MovedView[])
}

/** Returns the values at which a linear animation changes its speed, or undefined if they can't be determined. */
export function getSpeedChanges({ values }: MovedView, source: ValueNode): number[] | undefined {
  const speedChanges: number[] = []
  for (const value of values) {
    if (value === source || !getSourceValues(value).includes(source)) continue
    const range = value._config?.inputRange ?? []
    const jumps = new Set(range).size < range.length
    if (value._parent !== source || jumps) return undefined
    speedChanges.push(...range)
  }
  return speedChanges
}
