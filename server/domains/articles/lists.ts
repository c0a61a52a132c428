/*
 * Answers the article list: it narrows the public articles by the filters of the call, sorts what
 * is left, cuts out a page and builds the rows last, so that articleRow runs just for the articles
 * on that page. A filter that is empty or zero lets everything pass, and several filters have to
 * be met together.
 */
import { post } from '../../frame/endpoints'
import { pagedInside, pageOf, withRows } from '../../frame/reply'
import { type Article, articleRow, isAuthorFollowed, publicArticles } from '../../records/articles'
import { projectNames } from '../../records/projects'

/** 1 asks for posts with the mark, 2 for those without; anything else for both. */
const fits = (asked: number, mark: number) => (asked === 1 ? !!mark : asked === 2 ? !mark : true)

const latestFirst = (one: Article, other: Article) => other.updated_at - one.updated_at

/** As `sort` names them. */
const orders = [
  (one: Article, other: Article) => other.is_top - one.is_top || latestFirst(one, other),
  (one: Article, other: Article) => other.share_num - one.share_num || latestFirst(one, other),
  latestFirst,
]

export const lists = [
  post('/article/getList', (call) => {
    const { world, params } = call
    const types = params.list('type').map(Number)
    // Every call names a city; only the local tab means it
    const city = params.number('city') || (params.text('state') === '本地' ? params.number('city_id') : 0)
    // Splits at Western and Chinese commas and at white space, so "a，b c" gives three names. An
    // empty text would leave one empty name, which filter(Boolean) drops; otherwise the project
    // filter would apply without a wish.
    const projects = params
      .text('project_name')
      .split(/[,，\s]+/)
      .filter(Boolean)

    const rows = publicArticles(world).filter(
      (article) =>
        (!types.length || types.includes(article.type)) &&
        (!city || article.city_id === city) &&
        (!params.number('is_recom') || article.is_recom === 1) &&
        fits(params.number('is_top'), article.is_top) &&
        fits(params.number('is_hot'), article.is_hot) &&
        (!params.number('focu') || isAuthorFollowed(call, article)) &&
        (!projects.length || projectNames(world, [article.project_id]).some(({ name }) => projects.includes(name))),
    )
    // sort is an index into orders: 0 puts pinned posts first, 1 the most shared; 2 and any number
    // without an entry give the latest first.
    const page = pageOf(rows.toSorted(orders[params.number('sort')] ?? latestFirst), params)
    return pagedInside(withRows(page, (article) => articleRow(call, article)))
  }),
]
