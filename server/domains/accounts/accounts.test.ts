/*
 * Drives the account endpoints over a test server, from registration through logins, passwords and
 * bindings to the profile and settings. Small helpers walk the flows that take several requests,
 * and a third argument to `post` or `get` makes the call as the member with that id. Where a
 * session itself matters, the test sends the bearer token of a real login instead. Limits in time
 * are tested by moving the server's clock with `pass`, so no test waits.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { seededPassword } from '../../frame/passwords'
import { testServer, type TestServer } from '../../testing'
import { readPicture } from './read-picture'

let server: TestServer
// Several tests register the same new number or change the password of member 1. Each counts on
// finding that number free and the seeded password in place, so they can't share a server.
beforeEach(() => {
  server = testServer()
})

type Token = { access_token: string }
/**
 * Has no account when a test starts: a login code for it is refused with 204 until some test
 * registers or binds it.
 */
const newNumber = '13912345678'
/**
 * An account that is there from the start, whose password is `seededPassword`.
 */
const member = { id: 1, mobile: '13800138001' }
/**
 * The server's clock counts in milliseconds: `minutes(5)` is 300000.
 */
const minutes = (count: number) => count * 60_000

/**
 * A guess that is certain to miss. A fixed one could happen to be the real code, so 11111 is
 * answered with 22222 and any other code with 11111.
 */
const wrong = (code: string) => (code === '11111' ? '22222' : '11111')

/**
 * Takes the two steps that come before `/v1/register`: the captcha is read from its strokes, then
 * traded for an SMS code. The key handed back belongs to the SMS code; the captcha's own key is
 * spent by then.
 */
async function registerCode(phone: string) {
  const captcha = await server.post('/v1/verify-code/captcha/for-register', { phone })
  expect(captcha.captcha_image_content).toMatch(/^data:image\/svg/)
  // Typed in small letters on purpose, since the captcha has to accept either case.
  const verify_code = readPicture(captcha.captcha_image_content).toLowerCase()
  const { cache_key } = await server.post('/v1/verify-code/verify', { cache_key: captcha.captcha_key, verify_code })
  return { cache_key, verify_code: server.smsCode(phone) }
}

/**
 * The fields with which a simulated provider vouches for a person, ready to be sent to
 * `/thirdLogin` or `/bindingThird` as they are.
 */
const identity = async (type: string, person: number) => (await server.simulated<Record<string, string>>('identity', { type, person })).data
const carrierToken = async (mobile: string) => (await server.simulated<{ token: string }>('one-tap', { mobile })).data.token

/**
 * Asks with the token alone, so an answer proves that the session lives and whose it is. For a
 * session that has ended the data is null.
 */
async function userOf({ access_token }: Token) {
  const response = await server.fetch('/api/user', { headers: { Authorization: `Bearer ${access_token}` } })
  return ((await response.json()) as { data: { id: number; mobile: string; has_pwd: number } }).data
}

const loginWithPassword = (mobile: string, password: string) => server.post('/login', { mobile, password })

describe('registration', () => {
  it('takes a captcha and an SMS code, and the new account can log in', async () => {
    const code = await registerCode(newNumber)
    // The blanks at both ends would be lost if the password were trimmed like an ordinary text
    // field.
    const passwords = { password: ' with blank ', password_confirmation: ' with blank ' }
    // The password is checked before the SMS code is looked at, so this refusal leaves the code
    // unspent and the next line can use it again.
    expect((await server.post('/v1/register', { ...code, ...passwords, password: 'short' })).code).toBe(1)
    expect((await server.post('/v1/register', { ...code, ...passwords })).code).toBe(0)

    const { data } = await loginWithPassword(newNumber, ' with blank ')
    expect(await userOf(data)).toMatchObject({ mobile: newNumber, has_pwd: 1 })
  })

  it('refuses a known number, and allows one try for each captcha', async () => {
    expect((await server.post('/v1/verify-code/captcha/for-register', { phone: member.mobile })).data).toEqual({ validate: '电话 已经存在。' })

    const { captcha_key, captcha_image_content } = await server.post('/v1/verify-code/captcha/for-register', { phone: newNumber })
    const answer = readPicture(captcha_image_content)
    // No glyph is a question mark, so the first try must fail. It spends the picture, and the
    // right answer after it gets the same refusal.
    for (const verify_code of ['????', answer]) {
      expect(await server.post('/v1/verify-code/verify', { cache_key: captcha_key, verify_code })).toMatchObject({ code: 1, message: '验证码不正确' })
    }
  })
})

describe('login by SMS code', () => {
  // With `as` the request comes from a signed-in member, which turns the code's purpose from a
  // login into a visit.
  const ask = (phone: string, as?: number) => server.post('/v1/verify-code/sms', { phone }, as)
  const enter = (cache_key: unknown, verify_code: string) => server.post('/v1/login', { cache_key, verify_code })

  it('knows the number by the key of its code, once', async () => {
    const { cache_key } = await ask(member.mobile)
    const code = server.smsCode(member.mobile)
    // `wrong` relies on this length: its guesses have five digits too.
    expect(code).toMatch(/^\d{5}$/)
    expect(await userOf((await enter(cache_key, code)).data)).toMatchObject({ id: member.id })
    // The same key and code once more: the first login used them up.
    expect((await enter(cache_key, code)).code).toBe(1)
  })

  it('gives up a code after five wrong guesses or five minutes', async () => {
    const guessed = await ask(member.mobile)
    const code = server.smsCode(member.mobile)
    // The fifth miss is the one that kills the code, so the right code below comes too late.
    for (let guess = 0; guess < 5; guess++) await enter(guessed.cache_key, wrong(code))
    expect((await enter(guessed.cache_key, code)).code).toBe(1)

    const old = await ask(member.mobile)
    // One millisecond past the limit, to test the boundary and not just some later time.
    server.pass(minutes(5) + 1)
    expect((await enter(old.cache_key, server.smsCode(member.mobile))).code).toBe(1)
  })

  it('sends an unknown number to the registration, unless a member asks for a booking', async () => {
    // The inner 204 is what sends the app to the registration. No SMS goes out in this case.
    expect((await ask(newNumber)).data).toEqual({ code: 204 })
    // The number still has no account, but a code for a visit doesn't ask for one.
    expect((await ask(newNumber, member.id)).code).toBe(0)
  })

  it('takes no code that was sent for another purpose', async () => {
    const { cache_key, verify_code } = await registerCode(newNumber)
    // Key and code are both right here. Only the purpose differs: the code was sent for
    // `register`, and this endpoint asks for `login`.
    expect((await enter(cache_key, verify_code)).code).toBe(1)
  })
})

describe('passwords', () => {
  it('makes a guesser wait, also with the right password', async () => {
    // Five failures reach the limit, so the sixth try is turned away before its password is
    // compared.
    for (let guess = 0; guess < 5; guess++) expect((await loginWithPassword(member.mobile, 'wrong')).code).toBe(1)
    expect((await loginWithPassword(member.mobile, seededPassword)).code).toBe(1)
    // The wait runs from the last failure and ends only when more than ten minutes have gone by,
    // hence the extra millisecond.
    server.pass(minutes(10) + 1)
    expect((await loginWithPassword(member.mobile, seededPassword)).code).toBe(0)
  })

  it('recovers a forgotten one, which ends every session', async () => {
    const old = await loginWithPassword(member.mobile, seededPassword)
    const change = { mobile: member.mobile, password: 'brand-new' }
    const verifyCode = await server.codeFor(member.mobile)
    // One wrong guess doesn't spend the code: the next line succeeds with the right one.
    expect((await server.post('/password/retrieve', { ...change, verifyCode: wrong(verifyCode) })).code).toBe(1)
    expect((await server.post('/password/retrieve', { ...change, verifyCode })).code).toBe(0)
    // The session was opened before the password was replaced, and must be gone now.
    expect(await userOf(old.data)).toBeNull()
    expect((await loginWithPassword(member.mobile, seededPassword)).code).toBe(1)
    expect((await loginWithPassword(member.mobile, 'brand-new')).code).toBe(0)
  })

  it('changes one with the old one; the session in use lives on until its logout', async () => {
    const { data } = await loginWithPassword(member.mobile, seededPassword)
    // Sends the token of the login above, because the change spares just the session that asks for
    // it. The defaults form a valid request, and each call below spoils one field.
    const change = (fields: object) =>
      server
        .fetch('/api/password/set', {
          method: 'POST',
          headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${data.access_token}` },
          body: JSON.stringify({ type: 2, old_password: seededPassword, password: 'brand-new', password_confirmation: 'brand-new', ...fields }),
        })
        .then((response) => response.json())
    // This form reports in `status_code` and gives its message as a list, unlike the other calls.
    expect(await change({ password_confirmation: 'other-one' })).toMatchObject({ status_code: 1, message: ['两次输入的新密码不一致'] })
    expect(await change({ old_password: 'no-idea' })).toMatchObject({ status_code: 1, message: ['旧密码不正确'] })
    expect(await change({})).toMatchObject({ status_code: 0 })
    // The token that made the change still works afterwards.
    expect(await userOf(data)).toMatchObject({ id: member.id })
  })

  it('sets one by code only for the number of the account itself', async () => {
    // A genuine code, but for the number of somebody else. Member 1 is refused because the number
    // isn't the account's own.
    const verifyCode = await server.codeFor('13800138002')
    const fields = { type: 1, mobile: '13800138002', verifyCode, password: 'brand-new' }
    expect((await server.post('/password/set', fields, member.id)).code).toBe(1)
  })
})

it('moves an account to a free number that was proved', async () => {
  // Proves the number with a fresh code each time, so a refusal is due to the number and not to
  // the code.
  const move = async (mobile: string) => server.post('/mobile/set', { mobile, verifyCode: await server.codeFor(mobile) }, member.id)
  expect((await move('13800138002')).code).toBe(1)
  expect((await move(newNumber)).data).toMatchObject({ id: member.id, mobile: newNumber })
  // The old number is free again once the account has moved.
  expect((await server.post('/mobile/exist', { mobile: member.mobile })).code).toBe(1)
})

describe('social and one-tap login', () => {
  it('logs a bound person in and asks a new one for a phone first', async () => {
    // This person is tied to account 1 from the start.
    const bound = await server.post('/thirdLogin', await identity('weixin', 1))
    expect(await userOf(bound.data)).toMatchObject({ id: 1 })

    const stranger = await identity('qq', 2)
    // 304 asks the app for a phone number. The same identity is then sent again together with the
    // number and its code.
    expect((await server.post('/thirdLogin', stranger)).code).toBe(304)
    const binding = await server.post('/oneKeyBinding', { ...stranger, mobile: newNumber, verify_code: await server.codeFor(newNumber) })
    // An account made this way has no password yet.
    expect(await userOf(binding.data)).toMatchObject({ mobile: newNumber, has_pwd: 0 })
    expect((await server.post('/thirdLogin', stranger)).code).toBe(0)
  })

  it('trusts only identities that the provider vouches for', async () => {
    const stranger = await identity('weixin', 2)
    // A bare `open_id` without the provider's proof is only a claim.
    expect((await server.post('/thirdLogin', { type: 'weixin', open_id: 'weixin-1' })).code).toBe(1)
    // Here the proof is genuine but was given for person 2, so it must not carry over to another
    // `open_id`.
    expect((await server.post('/thirdLogin', { ...stranger, open_id: 'weixin-1' })).code).toBe(1)
  })

  it('binds one person to one account', async () => {
    const person = await identity('weixin', 1)
    // Refused while account 1 holds this person. Once account 1 lets go, the same request
    // succeeds.
    expect((await server.post('/bindingThird', person, 2)).code).toBe(1)
    expect((await server.post('/untyingThird', { type: 'weixin' }, 1)).code).toBe(0)
    expect((await server.post('/bindingThird', person, 2)).code).toBe(0)
    expect((await server.get('/user/bindingInfo', {}, 2)).data).toMatchObject([{ type: 'weixin' }])
  })

  it('uses a one-tap token up', async () => {
    const token = await carrierToken(newNumber)
    expect(await userOf((await server.post('/oneKeyLogin', { token })).data)).toMatchObject({ mobile: newNumber })
    // The second use of the token fails although the first one created the account.
    expect((await server.post('/oneKeyLogin', { token })).code).toBe(1)
    expect((await server.post('/oneKeyLogin', { token: '' })).code).toBe(1)
  })
})

it('answers a changed profile with the whole user record and works out the city', async () => {
  const saved = await server.post(
    '/userinfo/set',
    { id: null, name: '新名字', avatar: 'a.jpg', sex: 1, age: '', birthday: '1990-01-02', desc: '', city_id: 330100, city_name: '' },
    1,
  )
  // The city was sent as an id with an empty name: 330100 yields both the name and province
  // 330000. The emptied `desc` comes back as null, as the server writes every empty text.
  expect(saved.data).toMatchObject({ id: 1, name: '新名字', has_pwd: 1, info: { sex: 1, desc: null, province_id: 330000, city_name: '杭州市' } })
})

it('never tells a guest that a session is lost when the login itself asks', async () => {
  // A guest gets an ordinary answer here, whereas `/my/index` below answers 401 without a session.
  expect(await server.get('/third_party_login')).toMatchObject({ code: 0, data: 1 })
  expect((await server.get('/my/index')).code).toBe(401)
  expect((await server.get('/my/index', {}, 4)).data).toMatchObject({ id: 4, type: 2, life_beauty_user: 0 })
})

it('keeps the targeted-push switch for each member', async () => {
  await server.post('/set_up/orientation', { type: 0 }, 40)
  expect((await server.get('/set_up/get_orientation', {}, 40)).data).toBe(0)
  // Member 2 never touched the switch and still reads the default, 1.
  expect((await server.get('/set_up/get_orientation', {}, 2)).data).toBe(1)
})
