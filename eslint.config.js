import js from '@eslint/js'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** Floors of the house, from the top. Code imports from its own floor's folder and from the floors below. */
const floors = [['app'], ['features'], ['shared'], ['store'], ['api'], ['runtime', 'phone']]

const importsDownwards = floors.flatMap((floor, level) =>
  floor.map((folder) => {
    const above = floors.slice(0, level).flat()
    const beside = floor.filter((other) => other !== folder)
    return {
      files: [`src/${folder}/**/*.{ts,vue}`],
      rules: {
        'no-restricted-imports': [
          'error',
          {
            patterns: [
              { group: [...above, ...beside].map((other) => `@/${other}/**`).concat('@/main'), message: 'Imports run downwards only.' },
              { regex: '^(\\.\\./)+(app|features|shared|store|api|runtime|phone)/', message: 'Write @/ for another floor.' },
            ],
          },
        ],
      },
    }
  }),
)

const features = ['accounts', 'messaging', 'discovery', 'purchase', 'community', 'hospitals', 'publishing', 'campaigns', 'points', 'partners', 'local-shops', 'merchant']
const featuresApart = features.map((feature) => ({
  files: [`src/features/${feature}/**/*.{ts,vue}`],
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: [
          { group: ['@/app/**', '@/main'], message: 'Imports run downwards only.' },
          { regex: `^@/features/(?!${feature}/)`, message: 'A feature opens another one\'s page by its path.' },
        ],
      },
    ],
  },
}))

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
    },
  },
  // The one place that renders HTML cleans it first
  { files: ['src/shared/components/RichText.vue'], rules: { 'vue/no-v-html': 'off' } },
  importsDownwards,
  featuresApart,
)
