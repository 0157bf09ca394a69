import { BuildAssets } from './Bundles';
import { BuildFonts } from './font';

/** Builds the assets once and says what is wrong with them. */
const started = performance.now();
const { compiled, problems } = BuildAssets();
await BuildFonts();
for (const problem of problems) console.error(problem);
console.log(`assets: ${compiled.length} built in ${Math.round(performance.now() - started)} ms`);
process.exitCode = problems.length ? 1 : 0;
