/*
 * Lets partners list, read, add and edit their own clients. Adding and editing take the same way:
 * written reads the form, faultIn names the first fault, and only a draft without one is stored.
 * Reading goes through ownClients or clientOf, both of which get the caller's id. Adding can also
 * open a first intention order by handing the same params on to openIntention.
 */
import type { ClientFields } from '@/api/types/partner'
import { get, post, signedIn, type Call } from '../../frame/endpoints'
import type { Params, Read } from '../../frame/params'
import { ok, pagedOnTop, pageOf, refuse, withRows } from '../../frame/reply'
import { isMobile, regionIn, type Region } from '../../records/accounts'
import { clientBook, clientOf, type Client } from '../../records/client-book'
import { minute } from '../../records/times'
import { openIntention } from './intentions'

const texts = [
  'name',
  'telphone',
  'mobile',
  'age',
  'birthday',
  'wx_num',
  'qq_num',
  'address',
  'job',
  'id_number',
  'income_level',
  'source_method',
  'information',
  'latent_demand',
  'write_at',
] as const

const written = (params: Params<keyof ClientFields>) => {
  // Every text is set whether it was sent or not, so an edit has to send the whole form, or stored
  // values are replaced. Any sex other than 1 is kept as 2.
  const fields = {
    ...(Object.fromEntries(texts.map((name) => [name, params.text(name)])) as Record<(typeof texts)[number], string>),
    sex: params.number('sex') === 1 ? 1 : 2,
    intend: params.number('intend'),
  } satisfies Read<Omit<ClientFields, keyof Region>>
  const region = regionIn(params)
  // Without a city the region keys are left out altogether, so that Object.assign in an edit keeps
  // the region stored before.
  return region.city_id ? { ...fields, ...region } : fields
}

/**
 * Gives the first fault in the order of these checks. The second phone number may be empty, but
 * must be valid once it is given.
 */
function faultIn({ name, telphone, mobile, wx_num, source_method }: ReturnType<typeof written>): string | undefined {
  if (!name) return '请输入客户的姓名'
  if (!isMobile(telphone)) return '手机号1格式有误'
  if (mobile && !isMobile(mobile)) return '手机号2格式有误'
  if (!wx_num) return '请输入客户的微信号'
  return source_method ? undefined : '请选择来源方式'
}

/** This partner's clients, the newest first. */
export const ownClients = ({ world, userId, params }: Call<'keyword'>): Client[] => {
  const keyword = params.text('keyword')
  // An empty keyword is contained in every text and so filters nothing out.
  return clientBook(world)
    .clients.all.filter(({ partner_id, name, telphone, mobile }) => partner_id === userId && [name, telphone, mobile].some((text) => text.includes(keyword)))
    .toSorted((one, other) => other.created_at - one.created_at)
}

export const clientEndpoints = [
  get(
    '/customer/list',
    signedIn((call) => {
      const { orders } = clientBook(call.world)
      const countOf = (id: number) => orders.all.filter(({ customer_id }) => customer_id === id).length
      // The page is cut before the orders are counted, so countOf goes through all orders only for
      // the clients shown.
      const page = pageOf(ownClients(call), call.params, 20)
      return pagedOnTop(withRows(page, (client) => ({ ...client, intentions_count: countOf(client.id) })))
    }),
  ),
  get(
    '/customer/option',
    signedIn((call) => ok(ownClients(call).map(({ id, name }) => ({ id, name })))),
  ),
  get(
    '/customer/info',
    signedIn(({ world, userId, params }) => {
      const client = clientOf(world, userId, params.number('id'))
      return client ? ok(client) : refuse('客户不存在')
    }),
  ),

  /** A first intention can come along. */
  post(
    '/customer/set',
    signedIn(({ world, userId, params }) => {
      const draft = written(params)
      const fault = faultIn(draft)
      if (fault) return refuse(fault)
      const { clients, orders } = clientBook(world)
      // Sent again because the answer got lost
      const known = clients.all.find(
        (client) =>
          client.partner_id === userId && client.created_at > world.now() - minute && client.telphone === draft.telphone && client.name === draft.name,
      )
      // A repeat takes over the newer draft but keeps its id and created_at. For a new client the
      // empty region stands before the draft, so a city that was given wins over it.
      const client = known
        ? Object.assign(known, draft)
        : clients.add({ province_id: '', city_id: '', city_name: '', ...draft, develop_channel: 0, partner_id: userId, created_at: world.now() })
      // A client who has an order gets no other one here, which keeps a repeat from opening a
      // second. If the first send carried no project, a repeat with one can still open it.
      const isWanted = params.text('intention_project') && !orders.all.some(({ customer_id }) => customer_id === client.id)
      if (isWanted) openIntention(world, client.id, params)
      return ok({ id: client.id })
    }),
  ),
  post(
    '/customer/edit',
    signedIn(({ world, userId, params }) => {
      const client = clientOf(world, userId, params.number('id'))
      if (!client) return refuse('客户不存在')
      const draft = written(params)
      const fault = faultIn(draft)
      if (fault) return refuse(fault)
      Object.assign(client, draft)
      return ok()
    }),
  ),
]
