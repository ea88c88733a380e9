export { points, textSize } from '#poker/core/responsive'
