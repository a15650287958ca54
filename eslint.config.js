/*
 * Puts together the lint rules: recommended sets for JavaScript, TypeScript and Vue first, then
 * the project's own. A later entry overrides an earlier one on the same rule, which is why
 * prettier's stands last, where it can switch off rules about formatting. The `types` plugin is
 * made on the spot around a single local rule.
 */
import js from '@eslint/js'
import prettier from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import globals from 'globals'
import ts from 'typescript-eslint'
import noFloatingPromises from './scripts/floating-promises.mjs'

/**
 * Entries without `files` hold everywhere; the ban on newer browser functions holds under `src`
 * only, tests excepted.
 */
export default ts.config(
  { ignores: ['dist', 'components.d.ts', 'android', 'ios'] },
  js.configs.recommended,
  ts.configs.recommended,
  vue.configs['flat/recommended'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
  },
  {
    languageOptions: { globals: { ...globals.browser, ...globals.node } },
    plugins: { types: { rules: { 'no-floating-promises': noFloatingPromises } } },
    rules: {
      eqeqeq: 'error',
      'vue/eqeqeq': 'error',
      'types/no-floating-promises': 'error',
      'no-undef': 'off',
      'vue/no-v-html': 'error',
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      'vue/component-name-in-template-casing': ['error', 'kebab-case'],
    },
  },
  {
    files: ['src/**'],
    ignores: ['**/*.test.ts'],
    rules: {
      // Phones keep their web views for years, and nothing fills in what these lack.
      'no-restricted-syntax': ['error', 'CallExpression[callee.property.name=/^(at|hasOwn)$/]'],
      'no-restricted-globals': ['error', 'structuredClone'],
    },
  },
  prettier,
)
