/** The splash screen of index.html gives way to the first page that is drawn, or that has to tell why it is not. */
export const endSplash = () => document.getElementById('splash')?.remove()
