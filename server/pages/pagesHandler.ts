import type { IncomingMessage, ServerResponse } from 'node:http'
import { toCents, type Account } from '../accounts'
import { readText } from '../readText'
import { renderAvatarPage, renderDepositPage, renderMessagePage } from './html'

type Form = URLSearchParams
type Page = {
  render: (account: Account, token: string) => string
  /** Handles the submitted form; returns false if its values are invalid. */
  submit: (account: Account, form: Form) => boolean
}
type Players = { findPlayerByAuthToken: (token: string) => Account | undefined }
type Lobby = { changeAvatar: (account: Account, avatarNumber: number) => void }

/** Amount that one press of the button adds to each of the two balances. */
const FREE_CHIPS = 1000
const AVATAR_COUNT = 12
/** Maximum length of a submitted form, in characters. The forms of these pages are far shorter. */
const MAX_FORM_LENGTH = 2000

const HEADERS = {
  'Content-Type': 'text/html; charset=utf-8',
  'Cache-Control': 'no-store',
  'Referrer-Policy': 'no-referrer',
  'X-Content-Type-Options': 'nosniff',
  'Content-Security-Policy':
    "default-src 'none'; img-src 'self'; font-src 'self'; style-src 'self' 'unsafe-inline'; form-action 'self'",
}

/**
 * Returns the HTTP handler for the operator's pages inside the app. A token in the URL or the form identifies the
 * player.
 */
export function createPagesHandler(players: Players, lobby: Lobby) {
  const pages = new Map<string, Page>([
    [
      'deposit',
      {
        render: renderDepositPage,
        submit(account) {
          account.changeBalance('realBalance', toCents(FREE_CHIPS))
          account.changeBalance('practiceBalance', toCents(FREE_CHIPS))
          return true
        },
      },
    ],
    [
      'avatar',
      {
        render: (account, token) => renderAvatarPage(account, token, AVATAR_COUNT),
        submit(account, form) {
          const chosen = Number(form.get('avatar'))
          if (!Number.isInteger(chosen) || chosen < 1 || chosen > AVATAR_COUNT) return false
          lobby.changeAvatar(account, chosen)
          return true
        },
      },
    ],
  ])

  return (request: IncomingMessage, response: ServerResponse): boolean => {
    if (!request.url?.startsWith('/pages/')) return false
    const { pathname, searchParams } = new URL(request.url, 'http://localhost')
    const send = (status: number, body: string) => response.writeHead(status, HEADERS).end(body)
    const refuse = (status: number, text: string) => send(status, renderMessagePage(text))

    const page = pages.get(pathname.slice('/pages/'.length))
    const respond = (form: Form, isSubmitted: boolean) => {
      const token = form.get('token') ?? ''
      const account = players.findPlayerByAuthToken(token)
      if (!page) return refuse(404, "This page isn't available yet.")
      if (!account) return refuse(401, 'This page has expired. Please go back and open it again.')
      if (!isSubmitted) return send(200, page.render(account, token))
      if (!page.submit(account, form)) return refuse(400, 'Something went wrong. Please go back and try again.')
      // Redirects, so that reloading the page doesn't submit the form again.
      response.writeHead(303, { ...HEADERS, Location: `${pathname}?token=${encodeURIComponent(token)}` }).end()
    }

    if (request.method === 'GET') respond(searchParams, false)
    else if (request.method !== 'POST') refuse(405, "This request isn't supported.")
    else
      readText(request, MAX_FORM_LENGTH)
        .then((text) => respond(new URLSearchParams(text ?? ''), true))
        .catch(() => response.destroy())
    return true
  }
}
