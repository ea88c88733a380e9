import { type ReactNode, useMemo, useRef, useState } from 'react'
import { CustomLoader } from './CustomLoader'
import { LoaderContext, type LoaderOperations } from './loaderContext'
import { ToolTip, type ToolTipHandle } from './ToolTip'

/** Provides the loading overlay and the message banner that all screens of the launcher share. */
export function LoaderProvider({ children }: { children?: ReactNode }) {
  const [isLoading, setLoading] = useState(false)
  const toolTip = useRef<ToolTipHandle>(null)
  const operations = useMemo<LoaderOperations>(
    () => ({
      showLoading: () => setLoading(true),
      hideLoading: () => setLoading(false),
      showToolTip: (...message) => toolTip.current?.show(...message),
      hideToolTip: () => toolTip.current?.hide(),
    }),
    [],
  )
  return (
    <LoaderContext value={operations}>
      {isLoading && <CustomLoader />}
      {children}
      <ToolTip ref={toolTip} />
    </LoaderContext>
  )
}
