import { BuildAssets } from './Bundles';
import { BuildFonts } from './font';

/** Builds the assets once and says what is wrong with them. */
const started = performance.now();
const { compiled, problems, missing } = BuildAssets();
await BuildFonts();
for (const problem of problems) console.error(problem);
if (missing.size) {
    const list = [...missing].map(([name, count]) => `${name} (${count})`).join(', ');
    console.warn(`components that are not written yet, with the drawings that ask for them: ${list}`);
}
console.log(`assets: ${compiled.length} built in ${Math.round(performance.now() - started)} ms`);
process.exitCode = problems.length ? 1 : 0;
