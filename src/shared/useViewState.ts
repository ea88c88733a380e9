import { useSyncExternalStore } from 'react'
import type { ViewState } from './ViewState'

/** Draws again whenever the controller shows something new. */
export const useViewState = <View>(state: ViewState<View>) => useSyncExternalStore(state.watch, state.read, state.read)
