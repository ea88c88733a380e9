import { act, fireEvent, render, screen } from '@testing-library/react'
import { StaticKey } from '#poker/core/StaticKey'
import { ModuleCommunicator, type OperatorMessage } from '#shared/bridge/ModuleCommunicator'
import { processValues } from '#shared/processValues'
import { ActionPopup } from './ActionPopup'
import { CustomButton } from './CustomButton'

const press = (name: string) => {
  fireEvent.click(screen.getByRole('button', { name }))
  act(() => jest.advanceTimersByTime(300))
}

beforeEach(() => {
  jest.useFakeTimers()
  processValues.isInGameScreen = true
  void StaticKey.languageChangeUpdate()
})

test('a popup button restores the background before it calls its handler, and the popup stays open', () => {
  const calls: string[] = []
  const recordMessage = ({ navigationType }: OperatorMessage) => calls.push(navigationType)
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', recordMessage)
  render(
    <ActionPopup
      errorText="Too late"
      showOkButton
      showCancelButton
      onOkButtonPressed={() => void calls.push('okay')}
    />,
  )
  press('Okay')
  ModuleCommunicator.MODULE_EMITTER.off('sendUrlInfo', recordMessage)
  expect(calls).toEqual(['updateGameBgBackDrop', 'updateGameBg', 'okay'])
  expect(screen.getByText('Too late')).toBeTruthy()
})

test('a loading button shows no label, and ignores taps only if it is also disabled', () => {
  const submit = jest.fn()
  const data = { buttonText: 'Submit', callbackMethod: submit }
  const { rerender } = render(<CustomButton data={data} buttonText="" showLoader />)
  expect(screen.queryByText('Submit')).toBeNull()
  press('Submit')
  rerender(<CustomButton data={data} showLoader disbleBtn />)
  press('Submit')
  expect(submit).toHaveBeenCalledTimes(1)
})
