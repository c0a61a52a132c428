/*
 * Binds the calls for marketing tools, customers, their intentions, consultations, return plans
 * and consumption records. Apart from `productPort`, each takes its data when called.
 */
import { get, post } from './request'

export const marketIndex = post('/marketing/tools')
/**
 * Takes no data: the wrapper drops whatever a caller hands it.
 */
export const productPort = () => get('/category/list')()
export const shareNum = post('/share/accumulation')

export const intentClientPost = get('/customer/list')
export const getClient = get('/customer/info')
export const addClient = post('/customer/set')
export const editClient = post('/customer/edit')

// Look-ups for the forms' search fields: projects, hospitals, clients.
export const addProduct = get('/project/option')
export const addHp = get('/company/option')
export const intentCustom = get('/customer/option')

export const intentionList = post('/intention/list')
export const addClientIntent = post('/intention/set')
export const intentGet = get('/intention/info')
export const addIntentPost = post('/record/add')
/**
 * Editing has another prefix than adding, /intention_record instead of /record, so neither path
 * can be derived from the other.
 */
export const editIntentPost = post('/intention_record/edit')

export const goConsultData = get('/consultations')
export const returnConditionData = get('/playback/plans')
export const returnConditionListData = get('/plans/init')
export const saveConditionData = post('/plans/save')
export const consumListData = get('/consumption/records')
