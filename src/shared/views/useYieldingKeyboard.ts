import { useEffect, useRef } from 'react'
import type { TextInput } from 'react-native'
import { isKeyboardUp } from '#platform/keyboard'
import { processValues } from '../processValues'
import { useViewState } from '../useViewState'
import { ViewState } from '../ViewState'

/** How many keyboards have gone by themselves. Whoever still types means nothing that lies below. */
export const yieldedKeyboards = new ViewState(0)

/**
 * A phone's keyboard hides the tile of the table that asks him: it goes as the table begins to, and what he has typed stays.
 * Only that of the field with this ref: it may lie open behind another table, at which he types a bet.
 */
export function useYieldingKeyboard() {
  const field = useRef<TextInput>(null)
  const asking = useViewState(processValues.askingTable)
  useEffect(() => {
    if (!asking || !isKeyboardUp() || !field.current?.isFocused()) return
    field.current.blur()
    yieldedKeyboards.show(yieldedKeyboards.current + 1)
  }, [asking])
  return field
}
