const other = '反馈其他原因'

/** Who is the cause. The server is sent a reason's place among those of its group. */
export const groups = [
  {
    text: '个人原因',
    reasons: ['使用红包重新下单', '商品拍错/拍多', '太忙了，没时间前往', '身体原因不允许', '想更换其他医院/其他医生', '距离太远不去了', '订单已过期', other],
  },
  {
    text: '医院原因',
    reasons: ['商品详情页与实际不符', '医院方面推荐了其他项目', '与医院沟通不畅', '医院拒绝提供服务', '联系不上医院/医生', '医院单方面限购或其他限制', '对医院提供的服务不满意', other],
  },
] as const

/** The reason that is told in own words: the last one of every group. */
export const ownWords = 7

export const longestText = 300
