/*
 * Runs `useChange` against a small server in memory that can lose requests or answers, and
 * compares what the person is told with how many requests were sent. The count matters as much as
 * the words: a payment made twice and a toggle sent twice are both wrong, while a name may be
 * written again. Later groups add a slow list, pages that are opened anew and refusals by status.
 * `told`, `msg`, `confirm`, the storage and the session are shared between tests, so each group
 * clears those it depends on.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { HttpReply, Reply } from '@/api/request'
import { simulateConnection } from '@/phone/simulated/state'
import { confirm, msg } from '@/runtime/feedback'
import { useSession } from '@/store/session'
import { wait } from '../time/wait'
import { noAnswer, noResult } from './answer'
import { useChange } from './use-change'

// The rest of the module stays real; these two are replaced so that tests can read what was said
// and choose what the person answers.
vi.mock('@/runtime/feedback', async (original) => ({ ...(await original<object>()), msg: vi.fn(), confirm: vi.fn() }))
beforeEach(() => vi.mocked(msg).mockClear())

const reply = <Body>(data: Body): HttpReply<Body> => ({ statusCode: 200, data, header: {}, errMsg: '' })
/**
 * Rejects without a status code. `heard` takes that as 0 and gives nothing, as for a call that
 * nobody answered.
 */
const lost = () => Promise.reject({ data: undefined, header: {}, errMsg: 'request:fail' })

/** What happens to one request: it never arrives, or it does and its answer gets lost, or all goes well. */
type Fate = 'never arrives' | 'answer lost' | 'answered'

/** A server with a list of notes, a switch, and a profile; the fates are those of its next requests, the last one stays. */
function serverWith(fates: Fate[]) {
  const server = {
    notes: [{ id: 1, text: '复诊' }],
    isOn: false,
    name: '林禾',
    sent: 0,
    isDown: false,
    /** With the first request, until further notice. */
    breaksDown: false,
    // Counts the request whatever its fate, so `sent` says how often the phone tried and not how
    // often the server worked. `isDown` is set anew here from `breaksDown`, so a value set by hand
    // lasts until the next request.
    async take(work: () => Reply): Promise<HttpReply<Reply>> {
      server.sent++
      server.isDown = server.breaksDown
      // With two fates the first is used up and the second serves all later requests; a single one
      // is never removed.
      const fate = (fates.length > 1 ? fates.shift() : fates[0]) ?? 'answered'
      // A lost answer still does the work: the row is added or the switch turned, though the
      // caller sees a rejection.
      const body = fate === 'never arrives' ? undefined : work()
      return fate === 'answered' ? reply(body!) : lost()
    },
    // Questions use up no fate and are not counted in `sent`; they fail only while `isDown` is
    // set.
    ask: async <Body>(body: () => Body) => (server.isDown ? lost() : reply(body())),
  }
  return server
}
type Server = ReturnType<typeof serverWith>

const told = vi.fn()
const rules = {
  overwrites: (server: Server) =>
    useChange({
      rule: 'overwrites',
      send: () => server.take(() => ((server.name = '阿禾'), { code: 0 })),
      done: () => told('done'),
      failed: ({ words }) => told(words),
    }),
  adds: (server: Server) =>
    useChange({
      rule: 'adds',
      // A copy, because `send` puts its row into the same array: a list read earlier would
      // otherwise gain the new row afterwards.
      list: () => server.ask(() => ({ data: [...server.notes] })),
      isIt: ({ text }) => text === '复诊',
      send: () => server.take(() => (server.notes.unshift({ id: server.notes.length + 1, text: '复诊' }), { code: 0 })),
      done: () => told('done'),
      failed: ({ words }) => told(words),
    }),
  asks: (server: Server) =>
    useChange({
      rule: 'asks',
      isDone: async () => (await server.ask(() => server.isOn)).data,
      // A second request would turn the switch off again, so sending twice would show in the state
      // as well as in the count.
      send: () => server.take(() => ((server.isOn = !server.isOn), { code: 0 })),
      done: () => told('done'),
      failed: ({ words }) => told(words),
    }),
}

// Each row gives the rule, the fates, what is told and the number of requests. For example, 'adds'
// with a lost answer starts with note 1, finds notes 2 and 1 afterwards, and takes 2 for the new
// one: done after one request. Only 'overwrites' tries a second time by itself.
it.each<[keyof typeof rules, Fate[], unknown[], number]>([
  ['overwrites', ['answered'], ['done'], 1],
  ['overwrites', ['answer lost', 'answered'], ['done'], 2],
  ['overwrites', ['never arrives'], [noAnswer], 2],
  ['adds', ['answered'], ['done'], 1],
  ['adds', ['answer lost'], ['done'], 1],
  // An equal row that was there before the tap is not the new one
  ['adds', ['never arrives'], [noAnswer], 1],
  ['asks', ['answered'], ['done'], 1],
  ['asks', ['answer lost'], ['done'], 1],
  ['asks', ['never arrives'], [noAnswer], 1],
])('what %s and %j is told as it is', async (rule, fates, words, requests) => {
  told.mockClear()
  const server = serverWith(fates)
  await rules[rule](server).run()
  expect([told.mock.calls.flat(), server.sent]).toEqual([words, requests])
})

it.each(['adds', 'asks'] as const)('what %s is not made twice when the first one arrives late', async (rule) => {
  told.mockClear()
  const server = serverWith(['never arrives'])
  const { run } = rules[rule](server)
  await run()
  // The lost request takes effect between the two taps. The second tap must find the row or the
  // switch as wanted and tell 'done' without sending, so the count stays at 1.
  server.notes.unshift({ id: 2, text: '复诊' })
  server.isOn = true
  await run()
  expect([told.mock.calls.flat(), server.sent]).toEqual([[noAnswer, 'done'], 1])
})

it.each([
  ['adds', noResult],
  ['asks', noAnswer],
] as const)('what %s waits until the server can be asked about the lost one', async (rule, words) => {
  told.mockClear()
  const server = serverWith(['answer lost'])
  server.breaksDown = true
  const { run } = rules[rule](server)
  await run()
  await run()
  // `breaksDown` is still true, but only a request would bring the server down again. The third
  // tap finds the change by asking and sends none.
  server.isDown = false
  await run()
  expect([told.mock.calls.flat(), server.sent]).toEqual([[words, words, 'done'], 1])
})

it.each<[string, () => Promise<never>, Fate, unknown[]]>([
  ['fails', lost, 'answered', ['done']],
  ['never comes', () => new Promise(() => {}), 'answered', ['done']],
  ['fails, and tells later of an equal row that may be older,', lost, 'answer lost', [noResult]],
])('adds something also while its list %s', async (_, list, fate, words) => {
  vi.useFakeTimers()
  told.mockClear()
  const server = serverWith([fate])
  // Serves the first look at the list only; once it is taken, later looks go to the server.
  const lists = [list]
  const { run } = useChange({
    rule: 'adds',
    list: () => lists.shift()?.() ?? server.ask(() => ({ data: [...server.notes] })),
    isIt: ({ text }) => text === '复诊',
    send: () => server.take(() => (server.notes.unshift({ id: 2, text: '复诊' }), { code: 0 })),
    done: () => told('done'),
    failed: ({ words }) => told(words),
  })
  void run()
  // The list that never settles must be given up within this second, or nothing would be told yet.
  // In the last case the look afterwards finds notes 2 and 1, both alike, and without an earlier
  // list neither can be called new.
  await vi.advanceTimersByTimeAsync(1000)
  // Set back before the expectation, so that one that fails does not leave fake timers to the
  // tests below.
  vi.useRealTimers()
  expect([told.mock.calls.flat(), server.sent]).toEqual([words, 1])
})

describe('on a slow line', () => {
  beforeEach(() => {
    vi.useFakeTimers()
    // These changes have an `about` and can be remembered beyond their page, so storage left by
    // one test would change the next.
    localStorage.clear()
    setActivePinia(createPinia())
    told.mockClear()
  })
  afterEach(() => void vi.useRealTimers())

  /** The first look at the list takes three seconds; `readAt` tells after which of them the server reads its rows. */
  function changeOn(server: Server, readAt: number) {
    let isSlow = true
    return useChange({
      rule: 'adds',
      about: () => 'note',
      async list() {
        if (!isSlow) return server.ask(() => ({ data: [...server.notes] }))
        isSlow = false
        await wait(readAt)
        // The rows are fixed here and handed over later. With `readAt` 0 they are those from
        // before the change; with 2000 the request may have been worked on already, and its row
        // can be among them.
        const data = [...server.notes]
        await wait(3000 - readAt)
        // The two waits add up to three seconds for either `readAt`, so the cases differ in what
        // was read and not in when it came.
        return reply({ data })
      },
      isIt: ({ text }) => text === '复诊',
      send: () => server.take(() => (server.notes.unshift({ id: 2, text: '复诊' }), { code: 0 })),
      done: () => told('done'),
      failed: ({ words }) => told(words),
    })
  }

  it.each<[string, number, Fate, string[], unknown[]]>([
    ['is found by a list that was read before', 0, 'answer lost', ['复诊'], ['done']],
    ['is neither told as failed nor sent again where the list may have it already', 2000, 'answer lost', ['复诊'], [noResult, noResult]],
    ['is told as failed where nothing looks like it', 2000, 'never arrives', [], [noAnswer]],
  ])('what got lost %s', async (_, readAt, fate, before, words) => {
    const server = serverWith([fate, 'answered'])
    server.notes = before.map((text) => ({ id: 1, text }))
    const { run } = changeOn(server, readAt)
    // One tap for each expected message. In the second case the late list holds notes 2 and 1, so
    // the new one can't be told from the old: both taps say so, and the count stays at 1.
    for (let taps = 0; taps < words.length; taps++) {
      void run()
      await vi.advanceTimersByTimeAsync(3000)
    }
    expect([told.mock.calls.flat(), server.sent]).toEqual([words, 1])
  })

  it('what was on its way when the page was loaded anew is found by a list that came meanwhile', async () => {
    const server = serverWith(['answered'])
    const { take } = server
    // The work is done, but the promise never settles, as for a page that is gone before its
    // answer comes. `take` can be called apart from its object because it uses `server` and not
    // `this`.
    server.take = (work) => take(work).then(() => new Promise(() => {}))
    void changeOn(server, 0).run()
    await vi.advanceTimersByTimeAsync(3000)
    vi.mocked(confirm).mockResolvedValueOnce(false)
    // A second change with the same `about` stands for the page after loading. It finds the row
    // that the first one added and tells 'done' without a request of its own.
    const { run } = changeOn(server, 0)
    void run()
    await vi.advanceTimersByTimeAsync(3000)
    expect([told.mock.calls.flat(), server.sent]).toEqual([['done'], 1])
  })
})

it('adds what was changed since a lost answer, whatever became of the former one', async () => {
  told.mockClear()
  const server = serverWith(['answer lost', 'never arrives', 'answered'])
  server.breaksDown = true
  const { run } = useChange({
    rule: 'adds',
    list: () => server.ask(() => ({ data: [...server.notes] })),
    // Fits the Monday row as well as the Tuesday one. When the second request never arrives, the
    // Monday row must not pass for it, so the second message is `noAnswer` and not 'done'.
    isIt: ({ text }) => text.startsWith('复诊'),
    send: (text: string) => server.take(() => (server.notes.unshift({ id: server.notes.length + 1, text }), { code: 0 })),
    done: () => told('done'),
    failed: ({ words }) => told(words),
  })
  await run('复诊 周一')
  // Both are needed: with `breaksDown` left true, the next request would take the server down
  // again.
  server.breaksDown = server.isDown = false
  await run('复诊 周二')
  await run('复诊 周二')
  expect([told.mock.calls.flat(), server.notes[0]?.text]).toEqual([[noResult, noAnswer, 'done'], '复诊 周二'])
})

describe('what was lost with its page', () => {
  beforeEach(() => {
    vi.useFakeTimers()
    localStorage.clear()
    setActivePinia(createPinia())
    useSession().userInfo = { id: 1 }
    // A reset also drops answers queued with `mockResolvedValueOnce` that a former test did not
    // use; clearing would keep them.
    vi.mocked(confirm).mockReset()
    told.mockClear()
  })
  afterEach(() => void vi.useRealTimers())

  /** A page that pays for something, opened anew each time. */
  const pay = (server: Server, amount = '30') =>
    useChange({
      rule: 'adds',
      // Tells whether a later page means the same change: '30' again is taken for the lost
      // payment, while '50' is another one.
      about: (sum: string) => ['withdrawal', sum],
      list: () => server.ask(() => ({ data: [...server.notes] })),
      isIt: ({ text }, sum) => text === sum,
      send: (sum: string) => server.take(() => (server.notes.unshift({ id: server.notes.length + 1, text: sum }), { code: 0 })),
      done: () => told('done'),
      failed: ({ words }) => told(words),
    }).run(amount)

  // Leaves a payment of '30' that the server has made and the page knows nothing of. The server
  // stays down for questions until the test sets `isDown` back; requests no longer break it.
  async function lost() {
    const server = serverWith(['answer lost', 'answered'])
    server.breaksDown = true
    await pay(server)
    server.breaksDown = false
    // The storage outlives the page, so what was sent may not be readable there.
    expect(JSON.stringify(localStorage)).not.toContain('withdrawal')
    return server
  }

  it.each([
    ['is told as done to who does it again', false, 1],
    ['is made a second time by who means it', true, 2],
  ])('%s', async (_, isMeant, payments) => {
    const server = await lost()
    server.isDown = false
    vi.mocked(confirm).mockResolvedValue(isMeant)
    await pay(server)
    // The first message comes from `lost`. Then the row is found and the person is asked: a no
    // counts the old payment as done, with 1 request, and a yes sends another, which makes 2.
    expect([told.mock.calls.flat(), server.sent]).toEqual([[noResult, 'done'], payments])
    // The doubt is settled by either answer. The same sum is now a new payment, sent without a
    // further question.
    await pay(server)
    expect([vi.mocked(confirm).mock.calls.length, server.sent]).toEqual([1, payments + 1])
  })

  it('is filed a second time only by who means it, where nobody can look', async () => {
    const server = serverWith(['answer lost', 'answered'])
    // This rule has no list to look into, so after a lost answer only the person can decide
    // whether to send again.
    const file = (text: string) => useChange({ rule: 'files', about: () => text, send: () => server.take(() => ({ code: 0 })), done: () => told('done') }).run()
    vi.mocked(confirm).mockResolvedValueOnce(false).mockResolvedValueOnce(true)
    await file('恢复得很好')
    expect(vi.mocked(msg).mock.lastCall).toEqual(['没有收到结果，可能已经提交成功'])
    await file('恢复得很好')
    // The second try was answered with no: nothing is sent and nothing is told as done.
    expect([told.mock.calls.length, server.sent]).toEqual([0, 1])
    await file('恢复得很好')
    await file('恢复得很好')
    // The third try is confirmed and sent, which ends the doubt; the fourth goes out unasked. That
    // makes three requests, two of them done, and two questions.
    expect([told.mock.calls.length, server.sent, vi.mocked(confirm).mock.calls.length]).toEqual([2, 3, 2])
  })

  it('is sent again neither unasked, nor never, while the server can not be asked', async () => {
    const server = await lost()
    await pay(server)
    // Right after the loss the first payment may still be on its way, so the second tap neither
    // sends nor asks.
    expect([told.mock.calls.flat(), server.sent, vi.mocked(confirm).mock.calls.length]).toEqual([[noResult, noResult], 1, 0])
    // Moves the clock as well as the timers. After a minute the person may decide, though the list
    // still can't be read: a no leaves the count at 1, a yes makes it 2.
    vi.advanceTimersByTime(60_000)
    vi.mocked(confirm).mockResolvedValueOnce(false).mockResolvedValueOnce(true)
    await pay(server)
    expect(server.sent).toBe(1)
    await pay(server)
    expect(server.sent).toBe(2)
  })

  it('asks before what `about` leaves out is changed and sent again', async () => {
    vi.mocked(confirm).mockResolvedValue(true)
    const server = serverWith(['answer lost', 'answered'])
    server.breaksDown = true
    const { run } = useChange({
      rule: 'adds',
      // The picture is left out, so the note with `b.jpg` counts as the one whose answer was lost.
      // Sending it unasked could leave two notes, hence the one question.
      about: ({ text }: { text: string; picture: string }) => text,
      list: () => server.ask(() => ({ data: [...server.notes] })),
      isIt: ({ text }, note) => text === note.text,
      send: ({ text }) => server.take(() => (server.notes.unshift({ id: server.notes.length + 1, text }), { code: 0 })),
      done: () => told('done'),
    })
    await run({ text: '春天', picture: 'a.jpg' })
    server.breaksDown = server.isDown = false
    await run({ text: '春天', picture: 'b.jpg' })
    expect([vi.mocked(confirm).mock.calls.length, server.sent, told.mock.calls.length]).toEqual([1, 2, 1])
  })

  it('is not mistaken for another one that was made since, and looks the same in the list', async () => {
    const server = serverWith(['never arrives', 'answered'])
    const signUp = (day: string) =>
      useChange({
        rule: 'adds',
        about: () => day,
        list: () => server.ask(() => ({ data: [...server.notes] })),
        // The day is not in the row, so Tuesday's sign-up fits Monday's lost one too. Monday's
        // second try must know the row as Tuesday's: it is sent as the third request, and nobody
        // is asked.
        isIt: ({ text }) => text === '报名',
        send: () => server.take(() => (server.notes.unshift({ id: server.notes.length + 1, text: '报名' }), { code: 0 })),
      }).run()
    await signUp('周一')
    await signUp('周二')
    await vi.advanceTimersByTimeAsync(15_000)
    await signUp('周一')
    expect([server.sent, vi.mocked(confirm).mock.calls.length]).toEqual([3, 0])
  })

  it('may still be on its way, and holds up nothing else, and nobody else', async () => {
    const server = serverWith(['never arrives', 'answered'])
    await pay(server)
    await pay(server)
    expect([told.mock.lastCall, server.sent]).toEqual([[noResult], 1])
    // Another sum, and after it another person with the same sum, are sent at once: the doubt
    // belongs to one `about` and one user.
    await pay(server, '50')
    useSession().userInfo = { id: 2 }
    await pay(server)
    useSession().userInfo = { id: 1 }
    vi.advanceTimersByTime(15_000)
    // The server has one list for everybody, so the second person's '30' would look like the first
    // person's lost payment. With no such row and fifteen seconds gone, it is sent again without a
    // question.
    server.notes = []
    await pay(server)
    expect([server.sent, vi.mocked(confirm).mock.calls.length]).toEqual([4, 0])
  })
})

it.each(['adds', 'files', 'asks'] as const)('without a network, what %s is not sent, and leaves no doubt for the next try', async (rule) => {
  setActivePinia(createPinia())
  const send = vi.fn(async () => reply({ code: 0 }))
  const about = () => `offline ${rule}`
  const { run, isInDoubt } = useChange({ rule, send, about, list: () => lost(), isIt: () => true, isDone: () => lost() })
  simulateConnection({ wifi: false, mobileData: false })
  await run()
  // The connection is shared by all tests, so it has to be back before the next one, and before
  // the second `run` below.
  simulateConnection({ wifi: true, mobileData: true })
  expect([vi.mocked(msg).mock.calls, isInDoubt(), send.mock.calls.length]).toEqual([[[noAnswer]], false, 0])
  expect((await run())?.done).toBe(true)
})

it('takes no refusal of the second for one of the first, which had arrived', async () => {
  let isClaimed = false
  // The claim shows only from the second request on, which is refused because of it. `isDone` then
  // says yes, so the person hears of success and not of the refusal.
  const answers = [lost, async () => ((isClaimed = true), reply({ code: 1, message: '已经领取过了' }))]
  const done = vi.fn()
  const { run } = useChange({ rule: 'asks', isDone: async () => isClaimed, send: () => answers.shift()!(), done })
  await run()
  await run()
  expect([done.mock.calls.length, vi.mocked(msg).mock.calls]).toEqual([1, [[noAnswer]]])
})

// A refusal is an answer, so even 'overwrites', which repeats a request without one, sends just
// once. A body of '<html>' is no object and gives no words; the status then chooses between the
// general text and the one for 429.
it.each([
  ['the reply', async () => reply({ code: 1, message: '旧密码不正确' }), '旧密码不正确'],
  ['the status', () => Promise.reject({ ...reply({ message: '没有权限' }), statusCode: 403 }), '没有权限'],
  ['nothing but a status', () => Promise.reject({ ...reply('<html>'), statusCode: 404 }), '操作失败，请重试'],
  ['a gateway that lets nobody ask so often', () => Promise.reject({ ...reply('<html>'), statusCode: 429 }), '操作太频繁，请稍后再试'],
])('tells a refusal by %s in words, and sends nothing again', async (_, answer, words) => {
  const send = vi.fn(answer as () => Promise<HttpReply<Reply>>)
  await useChange({ rule: 'overwrites', send }).run()
  expect([vi.mocked(msg).mock.lastCall, send.mock.calls.length]).toEqual([[words], 1])
})

it.each([
  ['in words', { code: 1, message: '含有敏感词' }, '含有敏感词', '含有敏感词'],
  ['without a word', { code: 1 }, '发布失败', undefined],
  ['because the session is over, when the login begins,', { code: 401 }, '', undefined],
])('tells who is refused %s what the page says of it', async (_, answer: Reply, words, heardWords) => {
  const outcome = await useChange({ rule: 'overwrites', send: async () => reply(answer), refusal: () => '发布失败' }).run()
  // For 401 the message is empty even though the page has its own words. `outcome` keeps what the
  // server said, so the page's words do not appear in its reply.
  expect([vi.mocked(msg).mock.lastCall, outcome?.reply?.message]).toEqual([[words], heardWords])
})

// None of these tells what became of the change, not even the last one with its status 200, since
// its body is no object. So the request goes out twice before the person is told.
it.each([
  ['a gateway that lost the server', () => Promise.reject({ ...reply('<html>'), statusCode: 502 })],
  ['one that waited too long', () => Promise.reject({ ...reply({ message: 'Request Timeout' }), statusCode: 408 })],
  ["a hotel's network, which wants a login", async () => reply('<html>')],
])('takes the answer of %s for none of the server', async (_, answer) => {
  const send = vi.fn(answer as unknown as () => Promise<HttpReply<Reply>>)
  await useChange({ rule: 'overwrites', send }).run()
  expect([vi.mocked(msg).mock.lastCall, send.mock.calls.length]).toEqual([[noAnswer], 2])
})

it('counts no second tap until what follows has ended', async () => {
  const send = vi.fn(async (name: string) => reply({ code: 0, message: name }))
  let close = () => {}
  // The executor runs at once, so `close` is the real one before `run` is called.
  const closed = new Promise<void>((resolve) => (close = resolve))
  const { busy, run } = useChange({ rule: 'overwrites', send, done: () => closed })
  const first = run('a')
  // Comes while the first is under way and is dropped, not queued: 'b' is not sent later either.
  await run('b')
  await vi.waitFor(() => expect(send).toHaveBeenCalledOnce())
  // The server has answered by now or soon will, but `done` waits for `closed`, and `busy` has to
  // last as long as that.
  expect(busy.value).toBe(true)
  await run('c')
  close()
  await first
  expect([send.mock.calls, busy.value]).toEqual([[['a']], false])
})
