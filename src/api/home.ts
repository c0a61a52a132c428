import type { Sends } from './contract'
import type { Reply } from './types/reply'
import { config, get, post, request } from './request'
import type { FootmarkPage, Found, Guessed, Visited } from './types/home'

export { lifebeautyStorelist as getSearchStorelist } from './local-shop'

/** Sends an SMS code. It lives at the root of the API host and answers with `success` alone. */
export const getVerifyCode = (data: Sends<'POST /laravel-sms/verify-code'>) =>
  post('/laravel-sms/verify-code', { baseUrl: config.baseUrl.replace(/\/api$/, '') })(data)

export const getBannerList = post('/banner')
export const getHeadlines = get('/headlines')
/** The pages of the category grid. */
export const getCategoryList = get('/index/category')
export const indexAds = get('/index/ads')
export const adlists = () => get('/index/adlists')()
export const goodsCategorys = () => get('/index/goods_categorys')()
export const primecompanyGoods = get('/index/primecompany_goods')
export const topicInfo = get('/h5topic/topic_info')
export const nearby = post('/v1/company/nearby')

/** What comes depends on `type`, in these three. */
export const getSearchList = <Kind extends keyof Found>(data: Sends<'POST /search'> & { type: Kind }) =>
  request<Found[Kind]>({ url: '/search', method: 'POST', data })
export const getGuessLikeList = <Kind extends keyof Guessed>(data: Sends<'GET /get_guess_like_list'> & { type: Kind }) =>
  request<Reply<Guessed[Kind][]>>({ url: '/get_guess_like_list', data })

export const getMyFootmarks = <Kind extends keyof Visited>(data: Sends<'GET /my/footmark'> & { type: Kind }) =>
  request<FootmarkPage<Visited[Kind]>>({ url: '/my/footmark', data })
export const saveMyFootmarks = post('/save/footmark')

/** `data.code` 0: the new-user welcome applies. */
export const mallRegister = get('/mall/register')
export const giftpackageHome = get('/giftpackage/home')
export const smallProgramLogin = post('/smallProgramLogin')
export const getStaticPage = get('/static_page/info')
export const userOnline = post('/user_online/report')
export const versionGet = post('/version/get')
