import prettier from 'eslint-config-prettier'
import importOrder from 'eslint-plugin-simple-import-sort'
import vue from 'eslint-plugin-vue'
import typescript from 'typescript'
import ts from 'typescript-eslint'
import vueParser from 'vue-eslint-parser'
import { houseRules } from './scripts/houseRules.js'

/**
 * Passes only a component's script to TypeScript, as the linter does later. Otherwise every component would seem
 * changed, and TypeScript would recheck the whole project for each one.
 */
const { readFile } = typescript.sys
typescript.sys.readFile = (path, encoding) => {
  const text = readFile(path, encoding)
  if (!path.endsWith('.vue')) return text
  return /<script[^>]*>([^]*?)<\/script>/.exec(text ?? '')?.[1] ?? ''
}

/** Folders from which each folder may import, besides itself. Imports only point down. */
const layers = {
  utils: [],
  device: ['utils'],
  store: ['device', 'utils'],
  app: ['store', 'device', 'utils'],
  api: ['app', 'store', 'device', 'utils'],
  components: ['api', 'app', 'store', 'device', 'utils'],
}
const all = [...Object.keys(layers), 'pages']

/** `agreed/` holds components for code outside the app. They import the app's components, never the other way round. */
const agreedWidgets = {
  regex: '(^|/)agreed/',
  message: '`agreed/` is for code outside the app: import the component that it wraps.',
}

const pageImports = {
  'no-restricted-imports': [
    'error',
    {
      paths: [
        {
          name: '@/app/pageStack',
          importNames: ['navigateBack', 'redirectTo'],
          message: 'Use useNavigation() of @/app/pageHooks: it never closes another page.',
        },
      ],
      patterns: [
        {
          // A page is in a subfolder of its package, so `../../` leaves the package.
          regex: '^(@/pages/|(\\.\\./){2})',
          message:
            'Packages never import each other: move shared code to components/, api/ or utils/.',
        },
        agreedWidgets,
      ],
    },
  ],
}

export default ts.config(
  { ignores: ['dist', '.cache', 'android', 'ios', 'test-results', 'playwright-report'] },
  ...ts.configs.recommendedTypeChecked,
  ...vue.configs['flat/recommended'],
  {
    files: ['**/*.{ts,vue}'],
    languageOptions: {
      parser: vueParser,
      parserOptions: {
        parser: ts.parser,
        projectService: true,
        tsconfigRootDir: import.meta.dirname,
        extraFileExtensions: ['.vue'],
      },
    },
    rules: {
      '@typescript-eslint/no-unnecessary-condition': 'error',
      '@typescript-eslint/require-await': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      '@typescript-eslint/no-misused-promises': [
        'error',
        { checksVoidReturn: { attributes: false } },
      ],
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      'vue/no-ref-as-operand': 'error',
      // Code outside the app relies on some event names, such as `getXXDZData`.
      'vue/v-on-event-hyphenation': 'off',
      // This rule wrongly reports the types of store states and empty records as unnecessary.
      '@typescript-eslint/no-unnecessary-type-assertion': 'off',
      // Show HTML from the server with `RichText`, which sanitizes it.
      'vue/no-v-html': 'error',
      // Vue shows nothing for a component whose import is missing. The build imports those of Vant.
      'vue/no-undef-components': ['error', { ignorePatterns: ['^Van[A-Z]'] }],
      'vue/component-name-in-template-casing': [
        'error',
        'PascalCase',
        { registeredComponentsOnly: true },
      ],
    },
  },
  ...Object.entries(layers).map(([folder, below]) => ({
    files: [`src/${folder}/**/*.{ts,vue}`],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            agreedWidgets,
            ...all
              .filter((other) => other !== folder && !below.includes(other))
              .map((other) => ({
                group: [`@/${other}/**`],
                message: `${folder}/ must not import from ${other}/: see the folders in ARCHITECTURE.md.`,
              })),
          ],
        },
      ],
    },
  })),
  { files: ['src/pages/*/*/*.{ts,vue}'], ignores: ['**/*.test.ts'], rules: pageImports },
  {
    files: ['**/*.{ts,vue}'],
    plugins: { house: houseRules },
    rules: { 'house/one-file-a-name': 'error' },
  },
  {
    files: ['**/*.{ts,vue,js}'],
    plugins: { order: importOrder },
    rules: {
      // Order: packages, our own modules, icons, relative paths.
      'order/imports': [
        'error',
        { groups: [['^\\u0000', '^node:', '^@?\\w', '^@/', '^~icons/', '^\\.\\.', '^\\.']] },
      ],
    },
  },
  {
    files: ['src/**/*.{ts,vue}'],
    // Route tables contain fixed window colours, and map shapes can't use CSS variables.
    ignores: [
      '**/*.test.ts',
      '**/routes.ts',
      'src/styles/**',
      'src/components/place/map/**',
      'src/gallery/**',
    ],
    rules: {
      'house/named-colours': 'error',
      'house/known-styles': 'error',
      'no-restricted-syntax': [
        'error',
        {
          selector: 'CallExpression[callee.name="dayjs"][arguments.length=0]',
          message: 'Use today() of recordTimes: phones may be set to another time zone.',
        },
      ],
    },
  },
  { files: ['**/*.{js,mjs}'], ...ts.configs.disableTypeChecked },
  prettier,
)
