import type { Component } from 'vue'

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
  placeholderColor?: string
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

export interface Route {
  /** With a leading slash. The server, push notices and shared links use these paths. */
  path: string
  component: () => Promise<{ default: Component }>
  /** Its code comes with the app, so that it opens without a network. */
  bundled?: true
  /** Nobody asks how long people stay on it. */
  uncounted?: true
  window?: WindowOptions
}

export interface Tab {
  path: string
  text: string
  icon: string
  /** Drawn on a disc of the brand's colour, selected or not. */
  prominent?: boolean
}
