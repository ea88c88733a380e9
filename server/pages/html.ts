/*
 * Builds the complete HTML of the deposit, avatar and message pages as strings. Each exported
 * function assembles its own body and passes it to renderPage, which adds the head and the shared
 * styles in the colours of the game's palette. The pages contain no scripts: their buttons submit
 * a form made by renderForm, which carries the token along so that the POST can identify the
 * player again.
 */
import { ColorPalette } from '#poker/core/ColorPalette'
import type { Account } from '../accounts'

const { base_colors: base, text_colors: text } = ColorPalette.themed_colors
const { line } = ColorPalette.accents

/**
 * The chosen avatar is highlighted through its aria-pressed attribute, so it needs no class of its
 * own.
 */
const STYLE = `
  body { margin: 0; padding: 24px 16px; background: ${base.bg_primary}; color: ${text.text_primary};
    font: 14px/1.5 Roboto-Regular, Roboto, sans-serif; text-align: center }
  p { margin: 0 auto 16px; max-width: 320px; color: ${text.text_secondary} }
  dl { display: grid; grid-template-columns: auto auto; justify-content: space-between; gap: 8px; margin: 0 0 24px;
    padding: 16px; background: ${base.row_bg}; border: 1px solid ${base.border}; border-radius: 7px; text-align: left }
  dt, dd { margin: 0 } dd { color: ${text.balance_text}; font-family: Roboto-Medium, sans-serif; text-align: right }
  button { border: 1px solid #A95BD6; border-radius: 7px; background: ${base.highlight}; color: inherit; font: inherit;
    font-family: Roboto-Medium, sans-serif; cursor: pointer }
  .main { width: 100%; height: 48px; font-size: 16px }
  .avatars { display: grid; grid-template-columns: repeat(auto-fill, minmax(96px, 1fr)); gap: 12px }
  .avatars button { padding: 8px; background: ${base.row_bg}; border-color: ${base.border} }
  .avatars [aria-pressed=true] { background: ${base.highlight}; border-color: ${line}; outline: 2px solid ${line} }
  img { display: block; width: 100%; max-width: 88px; aspect-ratio: 1; margin: auto }`

const renderPage = (body: string) => `<!doctype html>
<html lang="en"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>Brenvale</title><link rel="stylesheet" href="/fonts/5.3.0/letters.css"><style>${STYLE}</style></head><body>${body}</body></html>`

/** Doesn't escape the token, because pages are only created for valid tokens, which the server has generated. */
const renderForm = (token: string, fields: string) =>
  `<form method="post"><input type="hidden" name="token" value="${token}">${fields}</form>`

/**
 * Groups thousands and adds no trailing zeros: 1250.5 becomes "1,250.5" and 1000 becomes "1,000".
 */
const formatAmount = (value: number) => value.toLocaleString('en-US', { maximumFractionDigits: 2 })

/**
 * The message goes into the markup as it is, so callers must pass fixed text or valid HTML.
 */
export const renderMessagePage = (message: string) => renderPage(`<p role="alert">${message}</p>`)

export const renderDepositPage = ({ realBalance, practiceBalance }: Account, token: string) =>
  renderPage(`<p>Brenvale uses play money only. You can get more chips for free.</p>
<dl><dt>Cash games</dt><dd>$${formatAmount(realBalance)}</dd>
<dt>Practice games</dt><dd>${formatAmount(practiceBalance)}</dd></dl>
${renderForm(token, '<button class="main">Get 1,000 chips</button>')}`)

export function renderAvatarPage({ avatarNumber }: Account, token: string, avatarCount: number) {
  const renderChoice = (_: unknown, index: number) => {
    // Avatars are numbered from 1, the array from 0, so a count of 12 gives the values 1 to 12.
    // The same number is submitted by the form and names the image file.
    const chosen = index + 1
    return `<button name="avatar" value="${chosen}" aria-label="Avatar ${chosen}" aria-pressed="${chosen === avatarNumber}">
<img src="/avatars/${chosen}.png" alt=""></button>`
  }
  const choices = Array.from({ length: avatarCount }, renderChoice).join('')
  return renderPage(
    `<p>Choose how other players see you at the table.</p>${renderForm(token, `<div class="avatars">${choices}</div>`)}`,
  )
}
