/** For every tab whose list is empty. */
export const nothingFound = { emptyText: '无搜索结果', emptySrc: 'static/no-find/icon-no-search.png' }
