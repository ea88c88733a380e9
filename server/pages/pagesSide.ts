/*
 * Serves the deposit and avatar pages under /pages/. A GET draws the page with the token from the
 * query; a POST reads the form, lets the page act on the account and then redirects to the GET of
 * the same page. Both go through the same checks in answer, so a page's draw and act run only for
 * a player that was found.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { inCents, type Account } from '../accounts'
import { readText } from '../readText'
import { avatarPage, depositPage, messagePage } from './html'

type Form = URLSearchParams
type Page = {
  draw: (account: Account, token: string) => string
  /** False when the player has asked for something that there is not. */
  act: (account: Account, form: Form) => boolean
}
type Players = { playerOf: (token: string) => Account | undefined }
type Lobby = { changeAvatar: (account: Account, avatarNumber: number) => void }

/** Chips of one press, for the cash tables and for the practice tables. */
const PRESENT = 1000
const AVATARS = 12
/** No form of ours comes near it. */
const LONGEST_FORM = 2000

/**
 * The token is part of the address, so no referrer may pass it on, and no-store keeps the balances
 * shown from going out of date in a cache. The pages have their styles in a style element, which
 * needs 'unsafe-inline'.
 */
const HEADERS = {
  'Content-Type': 'text/html; charset=utf-8',
  'Cache-Control': 'no-store',
  'Referrer-Policy': 'no-referrer',
  'X-Content-Type-Options': 'nosniff',
  'Content-Security-Policy':
    "default-src 'none'; img-src 'self'; font-src 'self'; style-src 'self' 'unsafe-inline'; form-action 'self'",
}

/** The operator's pages inside the app. The token of their address says who has opened them. */
export function pagesSide(players: Players, lobby: Lobby) {
  // A Map finds only the names entered here, whereas a plain object would also find inherited ones
  // such as "constructor".
  const pages = new Map<string, Page>([
    [
      'deposit',
      {
        draw: depositPage,
        act(account) {
          account.move('realBalance', inCents(PRESENT))
          account.move('practiceBalance', inCents(PRESENT))
          return true
        },
      },
    ],
    [
      'avatar',
      {
        draw: (account, token) => avatarPage(account, token, AVATARS),
        act(account, form) {
          // A missing or empty field becomes 0 and fails the lower bound; "x" becomes NaN and
          // "1.5" stays a fraction, so neither is an integer.
          const chosen = Number(form.get('avatar'))
          if (!Number.isInteger(chosen) || chosen < 1 || chosen > AVATARS) return false
          lobby.changeAvatar(account, chosen)
          return true
        },
      },
    ],
  ])

  // Returns false if the request isn't for these pages, so that the caller can pass it on. True
  // means that it has been taken, even if the answer to a POST follows later.
  return (request: IncomingMessage, response: ServerResponse): boolean => {
    if (!request.url?.startsWith('/pages/')) return false
    // request.url has no host, and URL needs one to parse it. Only the path and the query are
    // used.
    const { pathname, searchParams } = new URL(request.url, 'http://localhost')
    const send = (status: number, body: string) => response.writeHead(status, HEADERS).end(body)
    const refuse = (status: number, text: string) => send(status, messagePage(text))

    const page = pages.get(pathname.slice('/pages/'.length))
    const answer = (form: Form, isPress: boolean) => {
      const token = form.get('token') ?? ''
      const account = players.playerOf(token)
      // Checked before the account, so an unknown page gives 404 whatever the token is.
      if (!page) return refuse(404, 'This page is not available yet.')
      if (!account) return refuse(401, 'This page has expired. Please go back and open it again.')
      if (!isPress) return send(200, page.draw(account, token))
      if (!page.act(account, form)) return refuse(400, 'That did not work. Please go back and try again.')
      // Loading the page once more must not press its button again.
      response.writeHead(303, { ...HEADERS, Location: `${pathname}?token=${encodeURIComponent(token)}` }).end()
    }

    // A POST whose text is null counts as an empty form. If reading or answering fails, the
    // connection is closed.
    if (request.method === 'GET') answer(searchParams, false)
    else if (request.method !== 'POST') refuse(405, 'This page can only be read.')
    else
      readText(request, LONGEST_FORM)
        .then((text) => answer(new URLSearchParams(text ?? ''), true))
        .catch(() => response.destroy())
    return true
  }
}
