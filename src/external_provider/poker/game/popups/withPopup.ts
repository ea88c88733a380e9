/** Opens a popup in the place of an earlier one of its kind. Later kinds lie above earlier ones. */
export const withPopup = <Popup extends { kind: string }>(open: readonly Popup[], popup: Popup, order: string[]) =>
  [...open.filter(({ kind }) => kind !== popup.kind), popup].sort(
    (one, other) => order.indexOf(one.kind) - order.indexOf(other.kind),
  )
