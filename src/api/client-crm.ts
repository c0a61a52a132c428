import { get, post, request, type CallData, type PagedInside, type PagedOnTop, type Reply } from './request'
import type { Named } from './types/common'
import type { Client, Consultation, FollowUp, IntentionOrder, ReturnVisit } from './types/partner'

export const marketIndex = <Tool = unknown>(data?: CallData) => post<PagedInside<Tool>>('/marketing/tools')(data)
export const productPort = () => request<Reply<Named[]>>({ url: '/category/list' })
export const shareNum = post('/share/accumulation')

export const intentClientPost = get<PagedOnTop<Client>>('/customer/list')
export const getClient = get<Reply<Client>>('/customer/info')
export const addClient = post('/customer/set')
export const editClient = post('/customer/edit')

// Look-ups for the forms' search fields: projects, hospitals, clients.
export const addProduct = get<Reply<Named[]>>('/project/option')
export const addHp = get<Reply<Named[]>>('/company/option')
export const intentCustom = get<Reply<Named[]>>('/customer/option')

export const intentionList = post<PagedOnTop<IntentionOrder>>('/intention/list')
export const addClientIntent = post('/intention/set')
export const intentGet = get<PagedInside<FollowUp>>('/intention/info')
export const addIntentPost = post('/record/add')
export const editIntentPost = post('/intention_record/edit')

export const goConsultData = get<PagedInside<Consultation>>('/consultations')
export const returnConditionData = get<Reply<ReturnVisit[]>>('/playback/plans')
export const returnConditionListData = get<Reply<{ name: string; created_at: string; telphone: string }>>('/plans/init')
export const saveConditionData = post('/plans/save')
export const consumListData = <Spending = unknown>(data?: CallData) => get<PagedInside<Spending>>('/consumption/records')(data)
