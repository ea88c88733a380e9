import { createRoot } from 'react-dom/client'
import { EventEmitter } from './EventEmitter'
import { until } from './testing/until'
import { useRenderOnEvent } from './useEvent'

test('a view receives an event that is emitted right after its first render', async () => {
  const table = new EventEmitter()
  let pot = 10
  function Pot() {
    useRenderOnEvent(table, 'bet')
    return pot
  }
  const board = document.createElement('div')
  // Don't use `act`, because it would run all effects immediately.
  createRoot(board).render(<Pot />)
  await new Promise<unknown>((resolve) => new MutationObserver(resolve).observe(board, { childList: true }))
  pot = 30
  table.emit('bet')
  await until(() => board.textContent === '30')
})
