import { ask, RefusedError } from '#shared/ask'
import { Polling } from './Polling'

export const REQUEST_TYPE = { POST: 'POST', GET: 'GET' } as const
export type RequestType = keyof typeof REQUEST_TYPE

export type Fields = Record<string, string | number>
/** Status 0 is a server that was not reached. */
export type AjaxFailure = { status: number; message: unknown }

const OK = 200

/** Requests of the tables over HTTP. Their fields travel in the address or as a form. */
export class Ajax {
  readonly polling = new Polling()

  encodeData = (fields: Fields) =>
    Object.entries(fields)
      .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`)
      .join('&')

  /** What the server says with status 200; everything else fails with an `AjaxFailure`. */
  sendHTTPRequest = (
    url: string,
    params: Fields = {},
    header: Record<string, string> = {},
    method: RequestType = 'GET',
  ) => this.polling.send(() => this.request(url, params, header, method))

  private async request(url: string, params: Fields, header: Record<string, string>, method: RequestType) {
    const isPost = method === REQUEST_TYPE.POST
    const isJson = header['Content-Type'] === 'application/json'
    const headers = {
      'X-Requested-With': 'XMLHttpRequest',
      'Content-Type': 'application/x-www-form-urlencoded',
      ...header,
    }
    const text = isPost && isJson ? JSON.stringify(params) : this.encodeData(params)
    try {
      const { status, data } = await (isPost
        ? ask(url, { method, headers, body: text })
        : ask(`${url}?${text}`, { method, headers }))
      if (status === OK) return data
      throw new RefusedError(status, data)
    } catch (error) {
      const failure: AjaxFailure =
        error instanceof RefusedError ? { status: error.status, message: error.data } : { status: 0, message: error }
      // oxlint-disable-next-line typescript/only-throw-error -- its callers read a status, whatever has failed
      throw failure
    }
  }
}
