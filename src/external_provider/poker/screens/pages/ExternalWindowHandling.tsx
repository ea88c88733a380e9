import { useEffect, useState } from 'react'
import { useViewState } from '#shared/useViewState'
import { DoubleTapGuard } from '#shared/views/DoubleTapGuard'
import { ExternalPage } from './ExternalPage'
import { ExternalWindowController } from './ExternalWindowController'

/** Shows the operator's web page above the poker screens, if a page is open. */
export function ExternalWindowHandling() {
  const [pages] = useState(() => new ExternalWindowController())
  const { show, link, linkKey } = useViewState(pages.view)
  useEffect(() => pages.start(), [pages])
  return (
    <>
      {show && <ExternalPage link={link} linkKey={linkKey} onBack={pages.handleBack} />}
      {/* Blocks the second tap of a double tap on "Back", which would otherwise hit the table's menu button. */}
      <DoubleTapGuard popups={show ? ['page'] : []} />
    </>
  )
}
