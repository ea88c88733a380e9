import { settings } from './settings'

/** Returns whether a host belongs to the operator. A development build has no list of hosts and trusts all of them. */
export function isKnownHost(host: string) {
  const endings = settings.gameHostEndings
  return !endings.length || endings.some((ending) => host.toLowerCase().endsWith(ending))
}
