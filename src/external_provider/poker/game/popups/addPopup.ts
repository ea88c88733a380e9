/**
 * Returns the open popups with `popup` added, replacing any popup of the same kind. Kinds that come later in `order`
 * are drawn above earlier ones.
 */
export const addPopup = <Popup extends { kind: string }>(openPopups: readonly Popup[], popup: Popup, order: string[]) =>
  [...openPopups.filter(({ kind }) => kind !== popup.kind), popup].sort(
    (a, b) => order.indexOf(a.kind) - order.indexOf(b.kind),
  )
