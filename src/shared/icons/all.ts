export const files = import.meta.glob<string>('./*.svg', { query: '?raw', import: 'default', eager: true })
