export const loginPage = '/pages/public/login'
export const fallbackPage = '/pagesB/login/login'
export const bindingPage = '/pagesB/login/bind-phone'

/** The pages that stand between a person and a session. */
export const isLoginPage = (path: string) => path.startsWith('/pages/public/') || path.startsWith('/pagesB/login/')
