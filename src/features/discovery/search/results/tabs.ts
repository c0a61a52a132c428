/** What is looked for, in the tab in sight. Each search is a new record, and so is each change of tab: then the tab's list starts anew. */
export interface Search {
  word: string
  tab: number
}

/** Everything that one search can find. The numbers are public: links to the search page name the tab that opens. */
export const resultTabs = [
  { type: 0, name: '全部' },
  { type: 1, name: 'Pickloom' },
  { type: 2, name: '头条' },
  { type: 4, name: '机构' },
  { type: 5, name: '医生' },
  { type: 6, name: '生活美容' },
  { type: 7, name: '百科' },
  { type: 8, name: '用户' },
]

const usualTab = 1

/** The tab that a link names, or the usual one. */
export const tabOf = (asked: string | undefined): number => resultTabs.find(({ type }) => asked && type === Number(asked))?.type ?? usualTab
