/*
 * Shows landing pages with a form and takes sign-ups for them. The forms are fixed and shared,
 * while sign-ups are kept for each world and begin with invented ones. Both handlers read them
 * through `signUpsOf`, so a new sign-up is in the count and the list at the next look. Names and
 * numbers are shortened when they are shown, not when they are stored, since the check for
 * repeated numbers needs them whole.
 */
import type { Reply } from '@/api/types/reply'
import { get, post } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { minutesAgo, dateTimeText } from '../../records/times'
import { perWorld, type World } from '../../world'

interface LandingForm {
  id: number
  cover: string
  /**
   * A sign-up must bring as many answers as there are entries here.
   */
  forms: { title: string; form_type: { name: '单选' | '复选' }; item: string[] }[]
  clause?: { title: string; content: string }
  poster: string[]
  btn_text: string
}

interface SignUp {
  form: number
  name: string
  mobile: string
  content: unknown[]
  /** Milliseconds. */
  at: number
}

const clause = {
  title: '活动须知',
  content:
    '<p>一、每个手机号报名一次，名额按报名先后确认。</p><p>二、我们会在两个工作日内致电，核对你选择的项目和到店时间；没有接到电话，报名不算成立。</p><p>三、检测与面诊免费，不含任何治疗。是否治疗由你和医生当面决定，当场不收定金。</p><p>四、你填写的信息只用于本次活动，活动结束后三十天内删除。</p>',
}

const forms: LandingForm[] = [
  {
    id: 1,
    cover: 'banner/4/免费皮肤检测/先拍图 再聊方案.jpg',
    forms: [
      { title: '你最想改善哪里', form_type: { name: '单选' }, item: ['肤色不匀', '毛孔痘坑', '松弛下垂', '干燥细纹', '泛红敏感', '还没想好'] },
      { title: '做过哪些项目', form_type: { name: '复选' }, item: ['光子嫩肤', '水光注射', '射频紧肤', '皮秒激光', '都没做过'] },
    ],
    clause,
    poster: ['banner/1/检测四十分钟/不含任何治疗.jpg', 'banner/3/当场不收定金/做不做你来定.jpg'],
    btn_text: '免费领取检测名额',
  },
  {
    id: 2,
    cover: 'banner/2/到店面诊日/医生当面回答.jpg',
    forms: [{ title: '想在哪一天到店', form_type: { name: '单选' }, item: ['工作日白天', '工作日晚上', '周末'] }],
    poster: ['banner/5/选一天慢慢聊/每人半小时.jpg'],
    btn_text: '立即报名',
  },
]

const surnames = ['陈', '林', '黄', '张', '吴', '王', '李', '刘', '蔡', '杨', '许', '郑', '谢', '郭', '洪', '邱', '曾', '廖']

/**
 * Numbers come from the index, so they are the same in each world. Index 3 gives 13, then 1, then
 * 24451789, so 13124451789, signed up 55 minutes ago. The last, index 17, reaches 91893471, still
 * eight digits.
 */
const signUps = perWorld((world): SignUp[] =>
  forms.flatMap(({ id }) =>
    surnames.map((name, index) => ({
      form: id,
      name: `${name}女士`,
      mobile: `13${(index * 7) % 10}${String(10_000_000 + index * 4_817_263).slice(0, 8)}`,
      content: [],
      at: minutesAgo(world, 4 + index * 17),
    })),
  ),
)

/**
 * 13800138001 becomes 138****8001.
 */
const masked = (mobile: string) => `${mobile.slice(0, 3)}****${mobile.slice(-4)}`
/** Those that signed up before this world began. */
const earlier = 1268

/**
 * Newest first. `filter` and `toSorted` make new arrays, so adding a sign-up must go through
 * `signUps(world)` itself.
 */
const signUpsOf = (world: World, form: number) =>
  signUps(world)
    .filter((signUp) => signUp.form === form)
    .toSorted((one, other) => other.at - one.at)

/** Pages on which people sign up for something that an advertisement offers. */
export const landing = [
  get('/articlepublicize/info', ({ world, params }) => {
    const form = forms.find(({ id }) => id === params.number('id'))
    if (!form) return refuse('活动已结束')
    // Holds the 18 invented sign-ups at first, so a new world shows 1268 + 18 = 1286.
    const all = signUpsOf(world, form.id)
    // The time loses its year and its seconds: 2026-05-31 17:46:55 would show as 05-31 17:46.
    return ok({
      ...form,
      nums: earlier + all.length,
      users: all.map(({ name, mobile, at }) => ({ name: `${name.slice(0, 1)}**`, mobile: masked(mobile), created_at: dateTimeText(at).slice(5, 16) })),
    })
  }),

  /** `data.code` says whether it was taken. */
  post('/articlepublicize/up', ({ world, params }) => {
    const form = forms.find(({ id }) => id === params.number('id'))
    const [name, mobile, content] = [params.text('name'), params.text('mobile'), params.list('content')]
    // Even a rejected sign-up is a successful reply outside; the inner `code` is 1 for rejected
    // and 0 for taken.
    const answer = (code: number, msg: string): Reply<{ code: number; msg?: string }> => ok({ code, msg })
    if (!form) return answer(1, '活动已结束')
    // A number is eleven digits that begin with 1, without spaces or a country code.
    if (!name || !/^1\d{10}$/.test(mobile)) return answer(1, '请填写姓名和手机号')
    // Compares how many answers there are, not what they say.
    if (content.length !== form.forms.length) return answer(1, '请回答全部问题')
    // Looks at this form alone, so the same number can sign up for the other one. It must run
    // before the push, or the number would find itself.
    if (signUpsOf(world, form.id).some((signUp) => signUp.mobile === mobile)) return answer(1, '该手机号已报名，请留意我们的来电')
    signUps(world).push({ form: form.id, name, mobile, content, at: world.now() })
    return answer(0, '报名成功')
  }),
]
