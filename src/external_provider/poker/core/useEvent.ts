export { useEvent } from '#shared/useEvent'
