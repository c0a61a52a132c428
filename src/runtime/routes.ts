import type { Component } from 'vue'
import type { NameOf, Path } from './pages'

export interface TitleButton {
  icon?: string
  text?: string
  /** Says what a button without text does. */
  label?: string
  color?: string
  /** Buttons stand at the right of the title unless they float left. */
  float?: 'left'
  badge?: string
}

export interface SearchInput {
  placeholder: string
  backgroundColor?: string
  align?: 'left' | 'center'
  /** Nobody types into it: a tap goes to the page. */
  disabled?: boolean
  /** What stands in the field. */
  text?: string
}

export interface TitleBarOptions {
  /** Starts see-through over the top of the page and fills as the page scrolls. */
  type?: 'transparent'
  buttons?: TitleButton[]
  searchInput?: SearchInput
  autoBackButton?: false
  /** Title and colours of a transparent bar once it is filled. */
  titleText?: string
  titleColor?: string
  backgroundColor?: string
}

export interface WindowOptions {
  navigationBarTitleText?: string
  navigationBarBackgroundColor?: string
  navigationBarTextStyle?: 'white' | 'black'
  /** The page draws its own header. */
  navigationStyle?: 'custom'
  titleNView?: false | TitleBarOptions
  bounce?: 'none'
  enablePullDownRefresh?: boolean
  animationType?: 'slide-in-bottom'
  scrollIndicator?: 'none'
}

interface RouteOf<P extends Path> {
  /** With a leading slash. The server, push notices and shared links use these paths. */
  path: P
  /**
   * What it is opened with and no storage may hold: passwords, codes, tokens, numbers of cards. After a reload, a page
   * that was opened with one gives way to the page under it.
   */
  secret?: NameOf<P>[]
  component: () => Promise<{ default: Component }>
  /** What it is opened with belongs to one person: then it closes when somebody else logs in. */
  personal?: true
  /** Its code comes with the app, so that it opens without a network. */
  bundled?: true
  /** Nobody asks how long people stay on it. */
  uncounted?: true
  window?: WindowOptions
}
export type Route = { [P in Path]: RouteOf<P> }[Path]

export interface Tab {
  path: Path
  text: string
  icon: string
  /** Drawn on a disc of the brand's colour, selected or not. */
  prominent?: boolean
}
