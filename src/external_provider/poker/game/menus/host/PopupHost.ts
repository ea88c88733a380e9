import { ViewState } from '#shared/ViewState'
import { showBackdrop } from '#poker/core/backdrop'
import { withPopup } from '../../popups/withPopup'
import { sharedNatures, sharedOrder, type SharedKind, type SharedPopup } from './sharedPopups'

/** The shared popups that are open, the lowest first. */
export class PopupHost {
  readonly view = new ViewState<readonly SharedPopup[]>([])

  show = (popup: SharedPopup) => this.view.show(withPopup(this.view.current, popup, sharedOrder))
  close = (...kinds: SharedKind[]) => this.closeWhere(({ kind }) => kinds.includes(kind))

  protected closeWhere(goes: (popup: SharedPopup) => boolean) {
    const { current: open } = this.view
    if (!open.some(goes)) return
    this.view.show(open.filter((popup) => !goes(popup)))
    if (open.some((popup) => goes(popup) && sharedNatures[popup.kind].dims)) showBackdrop()
  }

  showTooltip = (text: string) => this.show({ kind: 'tooltip', text })
}
