import { fetchJson, HttpStatusError } from '#shared/fetchJson'
import { Polling } from './Polling'

export const REQUEST_TYPE = { POST: 'POST', GET: 'GET' } as const
export type RequestType = keyof typeof REQUEST_TYPE

export type RequestFields = Record<string, string | number>
/** A failed request. Status 0 means that the server could not be reached. */
export type AjaxFailure = { status: number; message: unknown }

const OK = 200

/** Sends HTTP requests. GET requests contain their fields in the URL, POST requests in the body, as a form or JSON. */
export class Ajax {
  readonly polling = new Polling()

  encodeData = (fields: RequestFields) =>
    Object.entries(fields)
      .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`)
      .join('&')

  /** Returns the response data if the status is 200. Otherwise throws an `AjaxFailure`. */
  sendHTTPRequest = (
    url: string,
    params: RequestFields = {},
    header: Record<string, string> = {},
    method: RequestType = 'GET',
  ) => this.polling.sendAndPoll(() => this.request(url, params, header, method))

  private async request(url: string, params: RequestFields, header: Record<string, string>, method: RequestType) {
    const isPost = method === REQUEST_TYPE.POST
    const isJson = header['Content-Type'] === 'application/json'
    const headers = {
      'X-Requested-With': 'XMLHttpRequest',
      'Content-Type': 'application/x-www-form-urlencoded',
      ...header,
    }
    const encodedFields = isPost && isJson ? JSON.stringify(params) : this.encodeData(params)
    try {
      const { status, data } = await (isPost
        ? fetchJson(url, { method, headers, body: encodedFields })
        : fetchJson(`${url}?${encodedFields}`, { method, headers }))
      if (status === OK) return data
      throw new HttpStatusError(status, data)
    } catch (error) {
      const failure: AjaxFailure =
        error instanceof HttpStatusError ? { status: error.status, message: error.data } : { status: 0, message: error }
      // oxlint-disable-next-line typescript/only-throw-error -- callers read a status from every failure
      throw failure
    }
  }
}
