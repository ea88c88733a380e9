/** A phone has no keyboard that must be led there. */
export const Entrance = () => null
