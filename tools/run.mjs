/**
 * Runs a TypeScript tool: `node tools/run.mjs FILE [args]`. Everything that `npm run` starts comes through here. An old
 * Node.js, too, has to understand what stands here: it imports nothing before it is known to be young enough.
 */
const [major, minor] = process.versions.node.split('.').map(Number)
if (major > 20 || (major === 20 && minor >= 19)) import('./lib/runTool.mjs')
else {
  console.error(
    `This needs Node.js 20.19 or later; here is ${process.versions.node}. See https://nodejs.org.`,
  )
  process.exitCode = 1
}
