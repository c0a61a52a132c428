import type { RefundForm } from '@/api/types/order'

const other = '反馈其他原因'

/** The server is sent a reason's place among those of its cause. */
const numbered = (reasons: string[]) => reasons.map((name, value) => ({ value, name }))

/** The reason that is told in own words: the last one of every cause. */
export const ownWords = 7

export const refundForm: RefundForm = {
  refund_reson_type: numbered(['个人原因', '医院原因']),
  refund_reson: [
    numbered(['使用红包重新下单', '商品拍错/拍多', '太忙了，没时间前往', '身体原因不允许', '想更换其他医院/其他医生', '距离太远不去了', '订单已过期', other]),
    numbered([
      '商品详情页与实际不符',
      '医院方面推荐了其他项目',
      '与医院沟通不畅',
      '医院拒绝提供服务',
      '联系不上医院/医生',
      '医院单方面限购或其他限制',
      '对医院提供的服务不满意',
      other,
    ]),
  ],
  note: {
    title: '退款说明',
    note: ['① 退款申请提交后，支付的款项将原路退回', '② 退款时间为1-3个工作日内', '③ 使用红包的订单，申请退款后尾款红包将不予退还'],
    refundtips: '商品很抢手哦，真的要退款吗？',
  },
}
