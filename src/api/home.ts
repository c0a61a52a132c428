import type { Gives, Sends } from './contract'
import type { Reply } from './contract/reply'
import { config, get, post, request } from './request'
import type { FootmarkPage } from './types/home'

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

/** The body's shape depends on `type`: name it where you ask. */
export const getSearchList = <Body extends Gives<'POST /search'>>(data: Sends<'POST /search'>) => request<Body>({ url: '/search', method: 'POST', data })
export const getGuessLikeList = <Row>(data: Sends<'GET /get_guess_like_list'>) => request<Reply<Row[]>>({ url: '/get_guess_like_list', data })

export const getMyFootmarks = <Entry>(data: Sends<'GET /my/footmark'>) => request<FootmarkPage<Entry>>({ url: '/my/footmark', data })
export const saveMyFootmarks = post('/save/footmark')

/** `data.code` 0: the new-user welcome applies. */
export const mallRegister = get('/mall/register')
export const giftpackageHome = get('/giftpackage/home')
export const smallProgramLogin = post('/smallProgramLogin')
export const getStaticPage = get('/static_page/info')
export const userOnline = post('/user_online/report')
export const versionGet = post('/version/get')
