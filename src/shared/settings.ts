/** Settings of the product, from the build's environment. */
const settings = import.meta.env

/** Name of the product's content account. */
export const accountName = settings.VITE_ACCOUNT_NAME || 'Lumivey'

/** Who runs the product, as the agreements name it. */
export const companyName = settings.VITE_COMPANY_NAME || 'Lumivey（厦门）网络科技有限公司'

export const officeAddress = settings.VITE_OFFICE_ADDRESS || '福建省厦门市思明区海屿路18号6层'

/** The customer-service number that the app shows and dials. */
export const hotline = settings.VITE_HOTLINE || '400-000-0000'

/** The product's web site, where the privacy statement and the cancellation notice stand. */
export const siteUrl = settings.VITE_SITE_URL || location.origin

/** Address of the map's tiles, in the datum of Chinese maps. The local server draws plain ones. */
export const mapTiles = settings.VITE_MAP_TILES || `${location.origin}/tiles/{z}/{x}/{y}`

/** What the page for web addresses shows when it is given none. */
export const webStart = settings.VITE_WEB_START || 'https://www.baidu.com/'

/** The app's page in the App Store. */
export const appStoreUrl = settings.VITE_APP_STORE_URL || 'https://apps.apple.com/cn/'
