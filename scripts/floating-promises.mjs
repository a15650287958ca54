/*
 * Lint that knows types, for pages as well. By the usual way, each page costs another reading of all types; here they
 * are read once, for a single rule, from pages in which all but the script is blank.
 */
import { fileURLToPath } from 'node:url'
import { plugin } from 'typescript-eslint'
import ts from 'typescript'

const root = fileURLToPath(new URL('..', import.meta.url))
const rule = plugin.rules['no-floating-promises']

/** Every letter stays at its place. */
function scriptOf(page) {
  let isScript = false
  const parts = page.split(/(<\/?script\b.*?>)/).map((part, i) => {
    if (i % 2) isScript = !part.startsWith('</')
    return isScript && !(i % 2) ? part : part.replace(/\S/g, ' ')
  })
  return parts.join('')
}

function readTypes() {
  const { config } = ts.readConfigFile(`${root}tsconfig.json`, ts.sys.readFile)
  const pages = [{ extension: 'vue', isMixedContent: true, scriptKind: ts.ScriptKind.Deferred }]
  const { fileNames, options } = ts.parseJsonConfigFileContent(config, ts.sys, root, undefined, undefined, [], pages)
  const host = ts.createCompilerHost(options)
  host.jsDocParsingMode = ts.JSDocParsingMode.ParseNone
  const { readFile, fileExists } = host
  const pageOf = (file) => (file.endsWith('.vue.ts') ? file.slice(0, -'.ts'.length) : undefined)
  host.fileExists = (file) => fileExists(pageOf(file) ?? file)
  host.readFile = (file) => (pageOf(file) ? scriptOf(readFile(pageOf(file))) : readFile(file))
  return ts.createProgram(
    fileNames.map((file) => file.replace(/\.vue$/, '.vue.ts')),
    options,
    host,
  )
}
let program

function nodeAt(file, [start, end]) {
  let found = file
  const visit = (node) => {
    if (node.getStart(file) > start || node.end < end) return
    if (node.getStart(file) === start && node.end === end) found = node
    ts.forEachChild(node, visit)
  }
  visit(file)
  return found
}

/** The same, but for some members. */
const but = (object, members) =>
  new Proxy(members, {
    get(_, name) {
      const member = name in members ? members[name] : object[name]
      return typeof member === 'function' && !(name in members) ? member.bind(object) : member
    },
  })

export default {
  ...rule,
  create(context) {
    program ??= readTypes()
    const { filename, sourceCode } = context
    const isPage = filename.endsWith('.vue')
    const file = program.getSourceFile(isPage ? `${filename}.ts` : filename)
    // What is being edited or mended stands elsewhere by now.
    if (file?.text !== (isPage ? scriptOf(sourceCode.text) : sourceCode.text)) return {}
    const tsNode = (node) => nodeAt(file, node.range)
    const parserServices = {
      program,
      esTreeNodeToTSNodeMap: { get: tsNode },
      tsNodeToESTreeNodeMap: {},
      getTypeAtLocation: (node) => program.getTypeChecker().getTypeAtLocation(tsNode(node)),
    }
    return rule.create(but(context, { sourceCode: but(sourceCode, { parserServices }) }))
  },
}
