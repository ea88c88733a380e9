import { useSyncExternalStore } from 'react'
import type { ViewState } from './ViewState'

/** Returns the current state, and renders the view again whenever it changes. */
export const useViewState = <View>(state: ViewState<View>) =>
  useSyncExternalStore(state.watch, state.getSnapshot, state.getSnapshot)
