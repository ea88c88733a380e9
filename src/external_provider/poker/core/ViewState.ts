export { ViewState } from '#shared/ViewState'
