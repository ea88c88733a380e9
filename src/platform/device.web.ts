const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]

export const device = {
  appVersion: null,
  isRenewed: visit?.type === 'reload',
}
