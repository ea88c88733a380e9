export { useViewState } from '#shared/useViewState'
