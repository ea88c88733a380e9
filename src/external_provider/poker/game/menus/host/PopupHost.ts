import { ViewState } from '#shared/ViewState'
import { showBackdrop } from '#poker/core/backdrop'
import { addPopup } from '../../popups/addPopup'
import { sharedPopupBehaviour, sharedPopupOrder, type SharedPopupKind, type SharedPopup } from './sharedPopups'

/** Holds the open shared popups in the order in which they are drawn. */
export class PopupHost {
  readonly view = new ViewState<readonly SharedPopup[]>([])

  show = (popup: SharedPopup) => this.view.show(addPopup(this.view.current, popup, sharedPopupOrder))
  close = (...kinds: SharedPopupKind[]) => this.closeMatchingPopups(({ kind }) => kinds.includes(kind))

  protected closeMatchingPopups(shouldClose: (popup: SharedPopup) => boolean) {
    const { current: open } = this.view
    if (!open.some(shouldClose)) return
    this.view.show(open.filter((popup) => !shouldClose(popup)))
    if (open.some((popup) => shouldClose(popup) && sharedPopupBehaviour[popup.kind].tintsStatusBar)) showBackdrop()
  }

  showTooltip = (text: string) => this.show({ kind: 'tooltip', text })
}
