/*
 * Takes the two kinds of post that a member can publish, an article with blocks of text and images
 * or a gallery, and lists the goods that an article can name. Both writing endpoints first sift
 * what was sent, then check what is left, and only then call publish, so a refused post leaves
 * nothing behind. publish adds the record and hands it to review, whose outcome arrives later: the
 * answer "ok" means stored, not approved.
 */
import type { Reply } from '@/api/types/reply'
import { get, post, signedIn, type Call } from '../../frame/endpoints'
import { ok, pageOf, refuse, rowsWithMeta, withRows, type Refusal } from '../../frame/reply'
import { accountOf, selfMedia } from '../../records/accounts'
import { articles, newArticle, type Article } from '../../records/articles'
import { goodsOnSale, goodsRow, soldOf, treatments } from '../../records/treatments'
import { review } from './review'
import { only } from '../../records/only'

/**
 * What an endpoint settles itself. publish spreads it last, so a field given here wins over the
 * author and the city.
 */
type Written = Partial<Article> & Pick<Article, 'type' | 'title'>

/** Only the author sees a post until the platform has looked at it. */
function publish({ world, userId, params }: Call, written: Written): Refusal | Reply {
  // Just one of the two ids names the author, and the other keeps the 0 set below: member 7 gives
  // media_id 7 and creator_id 0 with a selfMedia account, the reverse with another.
  const author = accountOf(world, userId)?.type === selfMedia ? { media_id: userId } : { creator_id: userId }
  const post = { creator_id: 0, media_id: 0, ...author, city_id: params.number('city_id'), ...written }
  const article = articles(world).add(newArticle(world, post))
  // The last argument is how the notice names the post: type 1 with the title 问题表 becomes 文章《问题表》.
  review(world, articles(world), article, userId, `${written.type === 1 ? '文章' : '图集'}《${written.title}》`)
  return ok()
}

export const articlePublishing = [
  post(
    '/article/addgraphic',
    signedIn((call) => {
      const { world, params } = call
      const title = params.text('title')
      const images = params.texts('images')
      // A block of another type, or with an empty value, is dropped without a refusal. Each one
      // kept is rebuilt from type and value alone, so no other field that was sent gets stored.
      const content = params
        .records('content')
        .flatMap(({ type, value }) => ((type === 'text' || type === 'image') && typeof value === 'string' && value ? [{ type, value } as const] : []))
      // A title of exactly 30 passes. length counts UTF-16 units, so many emoji count as two.
      if (!title || title.length > 30) return refuse('请输入30字以内的标题')
      if (!images.length || images.length > 3) return refuse('请上传1到3张封面图')
      if (!content.length) return refuse('请至少填写一段文章内容或者一张图片')

      // Goods that are not found are no reason to refuse: about is then undefined, spreads to
      // nothing, and the article goes out without goods.
      const goods = treatments(world).find(params.number('good_id'))
      const about = goods && { goods_ids: [goods.id], project_id: goods.project_id }
      // The first text block, cut to 80, serves as description. With images alone the key is left
      // out below, not set to undefined.
      const description = content.find(({ type }) => type === 'text')?.value.slice(0, 80)
      return publish(call, { type: 1, release_type: 6, title, images, content, ...about, ...(description && { description }) })
    }),
  ),

  post(
    '/article/addgallery',
    signedIn((call) => {
      const title = call.params.text('title')
      // A picture without an address is dropped, and a desc that is no string becomes an empty
      // one, so the words stay with their own picture.
      const gallery = call.params
        .records('gallery')
        .flatMap(({ image_url, desc }) => (typeof image_url === 'string' && image_url ? [{ image_url, content: typeof desc === 'string' ? desc : '' }] : []))
      if (!title || title.length > 20) return refuse('请输入20字以内的标题')
      // Counts what is left after the sifting: ten pictures of which one has no address pass as
      // nine.
      if (!gallery.length || gallery.length > 9) return refuse('请上传1到9张图片')
      return publish(call, { type: 2, title, gallery, images: gallery.map(({ image_url }) => image_url) })
    }),
  ),

  /** What an article can speak of, the best known first. */
  get('/article/goodlist', (call) => {
    const search = call.params.text('search')
    // An empty search keeps everything, since each name includes the empty string.
    const found = goodsOnSale(call.world)
      .filter(({ name }) => name.includes(search))
      .toSorted((one, other) => soldOf(other) - soldOf(one))
    const page = pageOf(found, call.params, 20)
    return ok(
      rowsWithMeta(
        withRows(page, (goods) =>
          only(goodsRow(call, goods), 'id', 'name', 'gallery', 'doctors.name', 'company.name', 'show_reserve_num', 'sale_price', 'sku.sale_price'),
        ),
      ),
    )
  }),
]
