import { useEffect, useState } from 'react'
import { useViewState } from '#shared/useViewState'
import { SecondTapCover } from '#shared/views/SecondTapCover'
import { ExternalPage } from './ExternalPage'
import { ExternalWindowController } from './ExternalWindowController'

/** The operator's page that is open over the poker screens, if any. */
export function ExternalWindowHandling() {
  const [pages] = useState(() => new ExternalWindowController())
  const { show, link, linkKey } = useViewState(pages.view)
  useEffect(() => pages.start(), [pages])
  return (
    <>
      {show && <ExternalPage link={link} linkKey={linkKey} onBack={pages.handleBack} />}
      {/* Where its "Back" was, a table has its menu. */}
      <SecondTapCover popups={show ? ['page'] : []} />
    </>
  )
}
