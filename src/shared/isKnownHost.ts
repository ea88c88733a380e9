import { settings } from './settings'

/** Returns whether a host belongs to the operator. Only releases have a list of hosts; other builds trust all hosts. */
export function isKnownHost(host: string) {
  const endings = settings.gameHostEndings
  return !endings.length || endings.some((ending) => host.toLowerCase().endsWith(ending))
}
