export { increaseBrightness } from '#shared/increaseBrightness'
