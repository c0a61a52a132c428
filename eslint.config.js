import { readdirSync } from 'node:fs'
import js from '@eslint/js'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** Floors of the house, from the top. Code imports from its own folder and from the floors below. */
const floors = [['app'], ['features'], ['shared'], ['store'], ['api'], ['runtime', 'phone']]
const folders = floors.flat()
const features = readdirSync(new URL('src/features', import.meta.url))

const forbid = (folder, ...patterns) => ({
  files: [`src/${folder}/**/*.{ts,vue}`],
  rules: {
    'no-restricted-imports': ['error', { patterns: [{ regex: `^(\\.\\./)+(${folders.join('|')})/`, message: 'Write @/ for another floor.' }, ...patterns] }],
  },
})

const importsDownwards = floors.flatMap((floor, level) =>
  floor.map((folder) => {
    const others = folders.slice(0, floors.slice(0, level + 1).flat().length).filter((other) => other !== folder)
    return forbid(folder, { regex: `^@/(main$|(${others.join('|')})/)`, message: 'Imports run downwards only.' })
  }),
)

const featuresApart = features.map((feature) =>
  forbid(
    `features/${feature}`,
    { regex: '^@/(main$|app/)', message: 'Imports run downwards only.' },
    { regex: `^(@/features|(\\.\\./)+)/?(?!${feature}/)(${features.join('|')})/`, message: "A feature opens another one's page by its path." },
  ),
)

/** The local server and the app share the types of their contract, and no code. */
const contractOnly = {
  files: ['server/**/*.ts'],
  rules: {
    '@typescript-eslint/no-restricted-imports': [
      'error',
      {
        patterns: [
          { regex: '^@/(?!api/)|/src/', message: 'The server shares the contract in src/api with the app, and nothing else.' },
          { regex: '^@/api/(?!path$)', allowTypeImports: true, message: 'The server takes types from src/api, no code.' },
        ],
      },
    ],
  },
}

/** The local server has floors of its own: its endpoints stand on the records, and these on the frame. */
const serverDownwards = [
  { folder: 'frame', above: 'records|domains' },
  { folder: 'records', above: 'domains' },
].map(({ folder, above }) => ({
  files: [`server/${folder}/**/*.ts`],
  rules: { 'no-restricted-imports': ['error', { patterns: [{ regex: `^\\.\\./(${above})(/|$)`, message: 'Imports run downwards only.' }] }] },
}))

/** What several domains need stands in the records. Where one really builds on another, it takes what that one's index.ts offers. */
const domainsApart = [
  { files: 'server/domains/*.ts', inside: '\\./[\\w-]+/' },
  { files: 'server/domains/*/*.ts', inside: '\\.\\./[\\w-]+/' },
].map(({ files, inside }) => ({
  files: [files],
  rules: {
    'no-restricted-imports': [
      'error',
      { patterns: [{ regex: `^${inside}`, message: "Import another domain's index.ts only, or move what both need to the records." }] },
    ],
  },
}))

/** Newer than the oldest browsers that the README names; types and the build don't tell. */
const tooNew = ['toReversed', 'toSorted', 'toSpliced', 'with', 'canParse', 'checkVisibility', 'startViewTransition', 'showPopover']
const forOlderPhones = {
  files: ['src/**/*.{ts,vue}'],
  ignores: ['**/*.test.ts'],
  rules: { 'no-restricted-properties': ['error', ...tooNew.map((property) => ({ property, message: 'Phones with iOS 16 or Chromium 105 lack it.' }))] },
}

export default ts.config(
  { ignores: ['dist', 'node_modules', 'server/pictures'] },
  js.configs.recommended,
  ts.configs.recommended,
  vue.configs['flat/recommended'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
  },
  {
    rules: {
      'no-undef': 'off',
      // What a form keeps for itself is taken out of what it sends
      '@typescript-eslint/no-unused-vars': ['error', { ignoreRestSiblings: true }],
      'vue/multi-word-component-names': 'off',
      'vue/max-attributes-per-line': 'off',
      'vue/singleline-html-element-content-newline': 'off',
      'vue/html-self-closing': ['error', { html: { void: 'always', normal: 'any' } }],
      'vue/html-indent': 'off',
      'vue/html-closing-bracket-newline': 'off',
      'vue/first-attribute-linebreak': 'off',
      'vue/require-default-prop': 'off',
      'vue/multiline-html-element-content-newline': 'off',
      'vue/attributes-order': 'off',
      'vue/no-v-html': 'error',
      'vue/no-undef-components': 'error',
    },
  },
  // The one place that renders HTML cleans it first
  { files: ['src/shared/components/RichText.vue'], rules: { 'vue/no-v-html': 'off' } },
  importsDownwards,
  featuresApart,
  forOlderPhones,
  contractOnly,
  serverDownwards,
  domainsApart,
)
