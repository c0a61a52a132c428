/*
 * Picks ready-made replies to what a user wrote, by matching patterns against the text. `answerTo`
 * joins the new texts, `factsOf` works out which clinic and treatment they concern, and `pick`
 * runs the first fitting topic of the partner's table. Without a match, a picture is acknowledged,
 * or else the next open answer is given. Nothing is stored here: the answers go back to the
 * caller, and the chat is only read.
 */
import type { SystemPart } from '@/api/types/message'
import { cents, printYuan } from '../../records/money'
import { clinics, type Clinic } from '../../records/clinics'
import { doctors } from '../../records/doctors'
import { isOnSale, mainSku, treatments, treatmentsOf, type Treatment } from '../../records/treatments'
import type { World } from '../../world'
import { byPartner, kind, type Chat, type Message, type NewMessage } from './chats'

/**
 * Whoever stores an answer has to add `reply_type`, which a `NewMessage` requires.
 */
type Answer = Omit<NewMessage, 'reply_type'>
type Topic<Facts> = [asked: RegExp, answer: (facts: Facts) => Answer[]]

const say = (content: string): Answer => ({ type: kind.text, content })
const link = (text: string, words: string, href: string): Answer => ({
  type: kind.system,
  parts: [
    { type: 'text', text },
    { type: 'link', text: words, href },
  ] satisfies SystemPart[],
})

/** What an assistant at the front desk would say to these messages. */
export function answerTo(world: World, chat: Chat, asked: readonly Message[]): Answer[] {
  // Several messages are answered as one text. The line breaks keep them apart, so that patterns
  // with the `m` flag can still match a single message by `^` and `$`. Pictures alone give an
  // empty string, which skips the topics.
  const words = asked
    .filter(({ type }) => type === kind.text)
    .map(({ content }) => content)
    .join('\n')
  const facts = factsOf(world, chat, words)
  const found = words && pick(words, facts)
  if (found) return found
  if (asked.some(({ type }) => type === kind.picture)) return [say('照片收到了。手机拍的颜色会有些偏差，我先请医生看一眼，有结果马上告诉您。')]

  // Open answers are used in the order of their list, leaving out those that the partner's
  // messages already contain. Once all three have been said, the first one is repeated.
  const said = new Set(chat.messages.filter(({ reply_type }) => reply_type === byPartner).map(({ content }) => content))
  const open = openAnswers[chat.partner.type]
  return [say(open.find((text) => !said.has(text)) ?? open[0]!)]
}

/**
 * `clinic` stays empty for customer service and for a partner whose clinic isn't found, so each
 * topic needs words that work without it.
 */
interface Facts {
  partner: Chat['partner']['type']
  clinic?: Clinic
  /** What the question is about, as far as that can be told. */
  treatment?: Treatment
}

function factsOf(world: World, { partner, messages }: Chat, words: string): Facts {
  // A doctor leads to the clinic that employs them, and a clinic's chat names it directly. The 0
  // stands for no clinic.
  const clinic = clinics(world).find(
    partner.type === 'DOCTOR' ? (doctors(world).find(partner.id)?.company_id ?? 0) : partner.type === 'COMPANY' ? partner.id : 0,
  )
  const offers = clinic ? treatmentsOf(world, clinic.id).filter((treatment) => isOnSale(world, treatment)) : []
  // The latest goods card in the chat. Other messages carry a `goods_id` of 0, which `findLast`
  // passes over. It counts only if the words name none of the clinic's offers; the first offer is
  // the last resort.
  const shown = treatments(world).find(messages.findLast(({ goods_id }) => goods_id)?.goods_id ?? 0)
  return { partner: partner.type, clinic, treatment: namedIn(words, offers) ?? shown ?? offers[0] }
}

/** The one whose name has most in common with what was written. */
function namedIn(words: string, offers: Treatment[]): Treatment | undefined {
  // Every two neighbouring characters, kept only if both are Han. 皮秒祛斑多少钱 gives six pairs, 皮秒 to
  // 少钱; the lone 钱 at the end is dropped. A name containing 皮秒祛斑 but none of the other words
  // scores 3.
  const pairs = Array.from(words, (_, index) => words.slice(index, index + 2)).filter((pair) => /^\p{Script=Han}{2}$/u.test(pair))
  const likeness = ({ name }: Treatment) => pairs.filter((pair) => name.includes(pair)).length
  const [best] = offers.toSorted((one, other) => likeness(other) - likeness(one))
  // Sorting also puts some offer first when nothing matches. A likeness of 0 must therefore count
  // as no find, or the card shown earlier would never get its turn. Equal scores keep the order of
  // the offers.
  return best && likeness(best) ? best : undefined
}

/**
 * The first matching topic wins, so the order of the tables is part of their meaning. The patterns
 * carry no `g` flag, which would make `test` remember its position between calls.
 */
const pick = (words: string, facts: Facts) =>
  (facts.partner === 'CUSTOMER_SERVECE' ? serviceTopics : clinicTopics).find(([asked]) => asked.test(words))?.[1](facts)

const hoursOf = ({ business_time }: Clinic) => business_time.map(({ week, hours }) => `${week} ${hours}`).join('，')

/**
 * Urgent signs come first: 越来越痛 also contains the 痛 of the harmless topic further down. Thanks and
 * greetings come last, so that 你好，多少钱 gets a price and not a greeting.
 */
const clinicTopics: Topic<Facts>[] = [
  [/剧痛|越来越痛|化脓|发烧|看不清|呼吸/, () => [say('这种情况请不要等我们回复，马上去最近的医院急诊。路上可以打我们的电话，医生会和急诊说明用过什么。')]],
  [
    /多少钱|价格|价钱|费用|收费|贵|便宜|优惠|活动价|几块/,
    ({ treatment }) => {
      // Without a treatment, or with a price that is missing or 0, the reply names no sum.
      // Otherwise two messages follow each other: the price, then the card of the same treatment.
      const price = treatment && mainSku(treatment)?.sale_price
      if (!price) return [say('价格要看医生给的方案。先来面诊，费用会一项一项写清楚，您同意了才收。')]
      return [
        say(`这个项目现在是 ¥${printYuan(cents(price))}，检测和基础护理都算在里面，到院不会再加。详情在这里：`),
        { type: kind.goods, goods_id: treatment.id },
      ]
    },
  ],
  [
    /在哪|地址|怎么走|怎么去|位置|停车|地铁|导航/,
    ({ clinic }) => {
      const parking = clinic?.support.find((text) => /停车|地铁/.test(text))
      return [say(`我们在${clinic?.address ?? '门诊楼一层'}。${parking ? `${parking}，` : ''}找不到门的话打前台电话，我们下来接您。`)]
    },
  ],
  [
    /术后|护理|注意|恢复|红肿|结痂|洗脸|化妆|防晒|忌口|碰水|运动/,
    () => [say('当天先别碰热水和彩妆，红的话冷敷十分钟，一天两次。一周里认真防晒，酸类和磨砂先停；结痂别抠，让它自己掉。要是越来越痛，马上告诉我们。')],
  ],
  [/痛|疼|麻药|敷麻/, () => [say('大多数人说像橡皮筋轻轻弹一下。怕痛的话可以提前半小时敷麻，做的时候随时可以喊停。')]],
  [
    /几点|营业|开门|关门|上班|时间|什么时候|周[一二三四五六日末天]|今天|明天|预约|约个|有空|有位/,
    ({ clinic }) => [
      say(`我们${clinic ? hoursOf(clinic) : '每天 09:30-18:00'} 接诊。您哪天方便？告诉我日期和上午还是下午，我先替您留位。`),
      ...(clinic ? [link('不方便打字的话，留下姓名和电话，我们给您回电：', '预约登记', `/pagesB/hospital/appointment?id=${clinic.id}`)] : []),
    ],
  ],
  [
    /适合|能做|可以做|能不能|敏感|怀孕|备孕|哺乳|过敏|泛红/,
    () => [say('要看皮肤当天的状态。来了先做二十分钟检测，再由医生决定做不做、做多少。怀孕、哺乳或者正在吃药的话，请先告诉我们。')],
  ],
  [/退款|退钱|取消|改期/, () => [link('到院之前都可以改期或者全额退，在订单里点一下就行：', '我的订单', '/pages/order/order')]],
  [/谢|好的|知道了|明白|^(好|行|嗯|ok)\W*$/im, () => [say('不客气，想到什么随时问我😊')]],
  [/你好|您好|在吗|有人|哈喽|hello|hi\b/i, () => [say('在的。您想了解哪个项目？也可以说说最近的困扰，我请医生看看。')]],
]

/**
 * Narrow topics stand before broad ones here too: 订单退款 is answered as a refund, because that row
 * precedes the one for orders.
 */
const serviceTopics: Topic<Facts>[] = [
  [/预约金|定金|押金/, () => [link('预约金抵作总价的一部分，到院前都可以退。细则写在这里：', '预约金说明', '/pages/static-page/page?id=2')]],
  [/正规|资质|靠谱|许可证/, () => [link('上架的机构我们都核对过证照。您也可以自己看三张证：', '怎么看一家机构', '/pages/static-page/page?id=1')]],
  [/退款|退钱|到账/, () => [link('退款通过以后，一到三个工作日原路退回。进度在这里：', '查看退款', '/pages/order/drawback_order')]],
  [/订单|预约码|核销|付款|支付/, () => [link('订单和预约码都在这里，到院后给前台看就行：', '我的订单', '/pages/order/order')]],
  [/券|优惠|活动|便宜/, () => [link('能领的券都在领券中心，下单时会自动选最划算的一张：', '去领券', '/pagesC/my-coupon/index')]],
  [/验证码|登录|登不|密码|手机号/, () => [say('收不到验证码时，请看看“骚扰信息”里有没有五位数字。验证码不要告诉任何人，包括我们。')]],
  [/投诉|举报|骗|假/, () => [say('很抱歉让您遇到这种事。请点右上角选择“举报”，附上截图；核实期间，相关订单会先冻结。')]],
  [/发票|抬头/, () => [say('预约金的发票由平台开，到院支付的由机构开。请告诉我订单号和抬头，一般两个工作日发到邮箱。')]],
  [/人工|转人工|电话/, () => [say('我就是人工客服小贝，值班到夜里十二点，请说。')]],
  [/谢|好的|知道了|明白|^(好|行|嗯|ok)\W*$/im, () => [say('不客气，祝您今天顺利😊')]],
  [/你好|您好|在吗|有人|哈喽|hello|hi\b/i, () => [say('在的，请问遇到什么问题？有订单号的话一起发给我，会快一些。')]],
]

/**
 * Each list needs at least one entry, as `answerTo` falls back on the first without checking.
 */
const openAnswers: Record<Chat['partner']['type'], string[]> = {
  COMPANY: [
    '我记下来了，这就去问医生。方便的话，说说您以前做过什么项目？',
    '这个要当面看才说得准。面诊不收费，您这周哪天有空？',
    '收到，医生看诊间隙会回复您，一般不超过半小时。',
  ],
  DOCTOR: [
    '可以拍一张自然光下的素颜照给我吗？正面和侧面各一张。',
    '这种情况持续多久了？最近有没有换护肤品？',
    '先别急着做项目。来门诊让我看一眼，看完再决定。',
  ],
  CUSTOMER_SERVECE: [
    '收到，我查一下，请稍等。有订单号或者截图的话，请一起发给我。',
    '这个问题我转给负责的同事了，一个工作日内给您答复。',
    '明白了，还有别的可以帮您吗？',
  ],
}
