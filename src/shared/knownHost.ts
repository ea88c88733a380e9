import { settings } from './settings'

/** Whether a host is one of the operator's own. A development build has no list and trusts whom its server names. */
export function isKnownHost(host: string) {
  const endings = settings.gameHostEndings
  return !endings.length || endings.some((ending) => host.toLowerCase().endsWith(ending))
}
