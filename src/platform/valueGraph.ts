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
  /** Returns whether any callbacks receive each step. */
  hasListeners: () => boolean
}

export const isValueNode = (value: unknown): value is ValueNode =>
  typeof value === 'object' && value !== null && '__addChild' in value

/** Returns the animated value from which this one is calculated, or the value itself. */
export const getSourceValue = (node: ValueNode): ValueNode => (node._parent ? getSourceValue(node._parent) : node)

const getNodeAndDescendants = (node: ValueNode): ValueNode[] => [
  node,
  ...node.__getChildren().filter(isValueNode).flatMap(getNodeAndDescendants),
]

/**
 * Returns all views that a value moves. Returns undefined if the browser can't play the animation: because a listener or
 * one of the library's own views needs each step, or because a view's value is a sum or a product.
 */
export function getMovedViews(value: ValueNode): Set<MovedView> | undefined {
  const nodes = getNodeAndDescendants(value)
  const views = nodes.flatMap((node) => node.__getChildren()).filter((child) => 'update' in child)
  const needsSteps = nodes.some((node) => node.hasListeners() || (node !== value && !node._parent))
  return needsSteps || views.some((view) => !('currentStyles' in view)) ? undefined : new Set(views as MovedView[])
}

/** Returns the values at which a linear animation changes its speed, or undefined if they can't be determined. */
export function getSpeedChanges({ values }: MovedView, source: ValueNode): number[] | undefined {
  const speedChanges: number[] = []
  for (const value of values) {
    if (value === source || getSourceValue(value) !== source) continue
    const range = value._config?.inputRange ?? []
    const jumps = new Set(range).size < range.length
    if (value._parent !== source || jumps) return undefined
    speedChanges.push(...range)
  }
  return speedChanges
}
