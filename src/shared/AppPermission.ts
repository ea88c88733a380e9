import { location } from '#platform/location'
import type { Locator, PermissionResult } from '#platform/location.types'

export const ERROR_CODE = {
  PERMISSION_FAILED: 0,
  PERMISSION_SUCCESS: 1,
  /** The system failed to report whether permission has been granted. */
  PERMISSION_NOT_AVAILABLE: 2,
  PERMISSIOM_REQUEST_NOT_AVAILABLE: 3,
} as const

export type PermissionOutcome = {
  errorCode: (typeof ERROR_CODE)[keyof typeof ERROR_CODE]
  /** Result of the request for permission, if the app had to make one. */
  result?: PermissionResult
}

/** Checks whether the app may locate the player, and asks for permission if necessary. */
export class NativePermissions {
  constructor(private device: Pick<Locator, 'checkPermission' | 'requestPermission'> = location) {}

  async checkPermissions(): Promise<PermissionOutcome> {
    try {
      if ((await this.device.checkPermission()) === 'granted') return { errorCode: ERROR_CODE.PERMISSION_SUCCESS }
    } catch {
      return { errorCode: ERROR_CODE.PERMISSION_NOT_AVAILABLE }
    }
    return this.requestPermission()
  }

  async requestPermission(): Promise<PermissionOutcome> {
    try {
      const result = await this.device.requestPermission()
      const { PERMISSION_SUCCESS, PERMISSION_FAILED } = ERROR_CODE
      return { errorCode: result === 'granted' ? PERMISSION_SUCCESS : PERMISSION_FAILED, result }
    } catch {
      return { errorCode: ERROR_CODE.PERMISSIOM_REQUEST_NOT_AVAILABLE }
    }
  }
}
