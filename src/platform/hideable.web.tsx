import { VisibilityContext } from '#shared/views/visibility'
import type { HideableProps } from './hideable.types'

/** While hidden, the children are laid out and run, but can't be seen, clicked, focused or read aloud. */
export const Hideable = ({ isHidden, children }: HideableProps) => (
  <div style={{ display: 'contents', visibility: isHidden ? 'hidden' : 'inherit' }}>
    <VisibilityContext value={!isHidden}>{children}</VisibilityContext>
  </div>
)
