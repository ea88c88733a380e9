import { useEffect, useRef } from 'react'
import type { TextInput } from 'react-native'
import { isKeyboardOpen } from '#platform/keyboard'
import { processValues } from '../processValues'
import { useViewState } from '../useViewState'
import { ViewState } from '../ViewState'

/**
 * How many times the app has closed the keyboard. Whenever this increases, taps are ignored for a moment, because the
 * player may still be typing.
 */
export const keyboardCloseCount = new ViewState(0)

/**
 * Closes the keyboard when a table starts waiting for the player, because the keyboard covers that table's tile. The
 * typed text stays. Only does this if the field with the returned ref has the focus, because the player may be typing a
 * bet at another table.
 */
export function useCloseKeyboardOnTurn() {
  const field = useRef<TextInput>(null)
  const waitingTable = useViewState(processValues.waitingTable)
  useEffect(() => {
    if (!waitingTable || !isKeyboardOpen() || !field.current?.isFocused()) return
    field.current.blur()
    keyboardCloseCount.show(keyboardCloseCount.current + 1)
  }, [waitingTable])
  return field
}
