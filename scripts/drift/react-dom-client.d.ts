declare module 'react-dom/client' {
  import type { ReactNode } from 'react'
  export function createRoot(container: HTMLElement): { render: (view: ReactNode) => void; unmount: () => void }
}
