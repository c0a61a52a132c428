import { config, get, post, request, type CallData, type PagedInside, type PagedOnTop, type Paging, type Reply } from './request'
import type { AdItem, Named } from './types/common'
import type { Campaigns, AppUpdate, CategoryIcon, FeedRow, HomeAds, NearbyCompany, StaticPageRecord, TopicBlock } from './types/home'

export { lifebeautyStorelist as getSearchStorelist } from './local-shop'

/** Sends an SMS code. It lives at the root of the API host and answers with `success` alone. */
export const getVerifyCode = (data?: CallData) =>
  request<{ success: boolean; message: string }>({
    url: '/laravel-sms/verify-code',
    method: 'POST',
    data,
    baseUrl: config.baseUrl.replace(/\/api$/, ''),
  })

export const getBannerList = post<Reply<{ items?: AdItem[] }>>('/banner')
export const getHeadlines = get('/headlines')
/** The pages of the category grid. */
export const getCategoryList = get<Reply<CategoryIcon[][]>>('/index/category')
export const indexAds = get<Reply<{ activitys: Campaigns }>>('/index/ads')
export const adlists = () => request<Reply<HomeAds>>({ url: '/index/adlists' })
export const goodsCategorys = () => request<Reply<Named[]>>({ url: '/index/goods_categorys' })
export const primecompanyGoods = get<PagedInside<FeedRow>>('/index/primecompany_goods')
export const topicInfo = get<Reply<{ topic_info?: TopicBlock[] }>>('/h5topic/topic_info')
export const nearby = post<PagedOnTop<NearbyCompany>>('/v1/company/nearby')

/** The body's shape depends on `type`: name it where you ask. */
export const getSearchList = <Body = Reply>(data?: CallData) => post<Body>('/search')(data)
export const getGuessLikeList = <Row = unknown>(data?: CallData) => get<Reply<Row[]>>('/get_guess_like_list')(data)

/** Each key of `data.data` is a day, with that day's entries; a page without any comes as a list, or as nothing. */
export type FootmarkPage<Entry> = Reply<(Paging & { data: Record<string, Entry[]> | [] }) | null>
export const getMyFootmarks = <Entry = unknown>(data?: CallData) => get<FootmarkPage<Entry>>('/my/footmark')(data)
export const saveMyFootmarks = post('/save/footmark')

/** `data.code` 0: the new-user welcome applies. */
export const mallRegister = get<Reply<{ code: number }>>('/mall/register')
export const giftpackageHome = get<Reply<{ id: number; image_url: string } | null>>('/giftpackage/home')
export const smallProgramLogin = post('/smallProgramLogin')
export const getStaticPage = get<Reply<StaticPageRecord>>('/static_page/info')
export const userOnline = post('/user_online/report')
export const versionGet = post<Reply<AppUpdate>>('/version/get')
