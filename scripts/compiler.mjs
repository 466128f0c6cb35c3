// Lists the components that the React compiler skipped.
import { readdirSync, readFileSync } from 'node:fs';
import babel from '@babel/core';

let found = 0;
for (const file of readdirSync('src', { recursive: true })) {
  if (!/\.tsx?$/.test(file) || /\.test\./.test(file)) continue;
  const filename = `src/${file}`;
  const source = readFileSync(filename, 'utf8');
  const logEvent = (_, { kind, fnLoc, detail }) => {
    if (kind !== 'CompileError' && kind !== 'PipelineError') return;
    found++;
    console.log(
      `${filename}:${(detail?.loc ?? fnLoc)?.start?.line}: ${detail?.reason ?? detail?.options?.reason ?? kind}`,
    );
  };
  babel.transformSync(source, {
    filename,
    babelrc: false,
    configFile: false,
    parserOpts: { plugins: ['typescript', 'jsx'] },
    plugins: [['babel-plugin-react-compiler', { panicThreshold: 'none', logger: { logEvent } }]],
  });
}
if (found) process.exitCode = 1;
