import { redact } from './log'

test('a log line contains no secrets, however deeply they are nested', () => {
  const secret = 'a1b2c3'
  const shown = JSON.stringify(
    redact({
      userName: 'marlow',
      authToken: secret,
      sessionId: secret,
      config: {
        headers: { Authorization: `Bearer ${secret}` },
        data: JSON.stringify({ password: secret, sessionId: secret }),
      },
      list: [{ currPass: secret }, `https://play.example/?clientParams=${secret}`],
      error: new Error(`refused: Bearer ${secret}`),
      note: `cookie=${secret}`,
      cutOff: `{"data":{"URL":"https:\\/\\/play.example\\/?clientParams=${secret}","token":"${secret}`,
      within: JSON.stringify(JSON.stringify({ token: secret })),
      push: { trackingId: secret, fcmToken: secret },
      place: { lat: secret, lon: secret, region: secret, latitude: secret, longitude: secret },
    }),
  )
  expect(shown).not.toContain(secret)
  expect(shown).toContain('marlow')
  expect(shown).toContain('play.example')
})
