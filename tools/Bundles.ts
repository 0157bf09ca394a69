import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { join, posix } from 'node:path';
import type { AssetEntry, BundleIndex } from '../src/engine/Drawing';
import { UIKeys } from '../src/view/UIKeys';
import { type ComponentTable, ReadComponents } from './drawing/Components';
import { CompileDrawing, type CompiledDrawing } from './drawing/Drawing';
import { CompileLooks } from './drawing/Looks';
import { CompilePictures, CompilePortrait } from './drawing/Pictures';
import { RemarkCalled } from './drawing/Remarks';
import { Library, SourceError } from './drawing/Source';
import { WriteChanged } from './Files';
import { WriteBundles, WriteComponents, WriteModels, WriteScreens, WriteWords } from './Generated';

/** What became of one source file. Kept between runs, so that only changed files are compiled again. */
interface Built {
    /** Of the source, of all that it borrows and of the compiler. */
    hash: string;
    borrowed: string[];
    /** By asset path from the assets' root. */
    entries: Record<string, AssetEntry>;
    model?: CompiledDrawing['model'];
    components?: string[];
}

/** The compiler's own text, read when it starts: a server that runs on with an older one must not pass for this one. */
const compiler = ['drawing', 'Bundles.ts', 'Generated.ts', '../src/engine/text/Metrics.ts']
    .flatMap((name) => {
        const path = join(import.meta.dirname, name);
        return name.includes('.') ? [path] : readdirSync(path).map((file) => join(path, file));
    })
    .filter((path) => !path.endsWith('.test.ts'))
    .map((path) => readFileSync(path, 'utf8'))
    .join('\0');

export interface BuildReport {
    /** Sources that were compiled anew. */
    compiled: string[];
    /** What is wrong, each with file and line; the rest is built nevertheless. */
    problems: string[];
}

/** Builds all assets, and the types that the game's code has of them. */
export function BuildAssets(): BuildReport {
    return new Build().Run();
}

/** What has been built so far. */
const memory = 'build/assets.json';

class Build {
    private readonly _report: BuildReport = { compiled: [], problems: [] };
    private readonly _library = new Library((path) => readFileSync(join('assets', path), 'utf8'));
    private readonly _components: ComponentTable = ReadComponents();
    private readonly _version = hashOf([compiler, JSON.stringify([...this._components.values()])]);

    Run(): BuildReport {
        const before = this.ReadMemory();
        const after: Record<string, Built> = {};
        const files = readdirSync('assets', { recursive: true, encoding: 'utf8' });
        for (const source of files.map((file) => file.replaceAll('\\', '/')).sort()) {
            if (!/\.(svg|json|sound)$/.test(source) || !source.includes('/') || source.endsWith('/bundle.json'))
                continue;
            const built = this.Build(source, before[source]);
            if (built) after[source] = built;
        }
        this.WriteIndexes(after);
        this.FindUnlisted(after);
        this.RemoveOld(before, after);
        WriteModels(Object.values(after), this._components);
        WriteComponents(this._components);
        WriteScreens(Object.values(after), this._components);
        WriteWords();
        WriteChanged(memory, JSON.stringify(after));
        return this._report;
    }

    private ReadMemory(): Record<string, Built> {
        try {
            return JSON.parse(readFileSync(memory, 'utf8')) as Record<string, Built>;
        } catch {
            return {};
        }
    }

    private Hash(source: string, borrowed: readonly string[]) {
        const texts = [source, ...borrowed].map((file) => {
            const path = join('assets', file);
            return existsSync(path) ? readFileSync(path, 'utf8') : '';
        });
        // A drawing holds the numbers of its remarks, which the table may change.
        const remarks = texts.flatMap((text) => [...text.matchAll(/"remark": "(\w+)"/g)]);
        return hashOf([this._version, ...texts, ...remarks.map(([, name = '']) => `${RemarkCalled(name)}`)]);
    }

    /** A source that cannot be compiled keeps what was last built of it. */
    private Build(source: string, before: Built | undefined): Built | undefined {
        const isBuilt =
            before && Object.values(before.entries).every((entry) => existsSync(this.Output(source, entry)));
        if (isBuilt && before.hash === this.Hash(source, before.borrowed)) return before;
        try {
            const built = source.endsWith('.svg') ? this.BuildSvg(source) : this.Copy(source);
            this._report.compiled.push(source);
            return { ...built, hash: this.Hash(source, built.borrowed) };
        } catch (error) {
            const text = error instanceof SourceError ? error.message : `assets/${source}:1: ${(error as Error).stack}`;
            this._report.problems.push(text);
            return before && { ...before, hash: '' };
        }
    }

    private Output(source: string, entry: AssetEntry) {
        return join('build/assets', source.slice(0, source.indexOf('/')), entry.file);
    }

    private Write(source: string, entry: AssetEntry, data: string) {
        WriteChanged(this.Output(source, entry), data);
    }

    private Copy(source: string): Omit<Built, 'hash'> {
        const text = readFileSync(join('assets', source), 'utf8');
        const kind = source.endsWith('.json') ? 'json' : 'sound';
        const entry = { kind, file: inBundle(source) } as const;
        if (kind === 'json') {
            if (/^\w+Table\//.test(source)) refuseDoubleRow(source, text);
            try {
                const table = JSON.parse(text, source.startsWith('JsonTable/') ? withoutNames : undefined);
                this.Write(source, entry, JSON.stringify(table));
            } catch (error) {
                const place = Number(/position (\d+)/.exec(`${error}`)?.[1] ?? 0);
                throw new SourceError(
                    `assets/${source}`,
                    text.slice(0, place).split('\n').length,
                    (error as Error).message,
                );
            }
        } else this.Write(source, entry, text);
        // A film's sound lies beside its drawing, to which the plain name belongs.
        const isFilm = kind === 'sound' && existsSync(join('assets', source.replace(/sound$/, 'svg')));
        return { borrowed: [], entries: { [isFilm ? source : source.replace(/\.\w+$/, '')]: entry } };
    }

    private BuildSvg(source: string): Omit<Built, 'hash'> {
        const file = this._library.Open(source);
        const classes = (file.root.attributes.class ?? '').split(/\s+/).filter(Boolean);
        const output = inBundle(source).replace(/\.svg$/, '.json');
        const borrowed = () => [...this.LendersOf(file.path)];
        if (!classes.length) return { borrowed: [], entries: {} };
        if (classes.includes('Looks')) {
            const looks = Object.entries(CompileLooks(file, this._library));
            const entries = looks.map(([picture, data]) => {
                const path = posix.join(posix.dirname(source), picture);
                const entry: AssetEntry = { kind: 'picture', file: `${inBundle(path)}.json`, picture };
                this.Write(source, entry, JSON.stringify(data));
                return [path, entry] as const;
            });
            return { borrowed: borrowed(), entries: Object.fromEntries(entries) };
        }
        if (!classes.includes('Pictures') && !classes.includes('Portrait')) {
            const { data, model, components } = CompileDrawing(file, this._library, this._components);
            const entry = { kind: 'drawing', file: output } as const;
            this.Write(source, entry, JSON.stringify(data));
            return { borrowed: borrowed(), entries: { [source.slice(0, -4)]: entry }, model, components };
        }
        const pictures = (classes.includes('Portrait') ? CompilePortrait : CompilePictures)(file, this._library);
        const entries = Object.keys(pictures.pictures).map((picture) => {
            const entry: AssetEntry = { kind: 'picture', file: output, picture };
            return [posix.join(posix.dirname(source), picture), entry] as const;
        });
        const [first] = entries;
        if (first) this.Write(source, first[1], JSON.stringify(pictures));
        return { borrowed: borrowed(), entries: Object.fromEntries(entries) };
    }

    /** Also those from which its lenders borrow: a look at a wall changes with the room around it. */
    private LendersOf(path: string, known = new Set<string>()) {
        for (const lender of this._library.borrowed.get(path) ?? []) {
            if (!known.has(lender)) this.LendersOf(`assets/${lender}`, known.add(lender));
        }
        return known;
    }

    private WriteIndexes(all: Record<string, Built>) {
        const bundles = new Map<string, BundleIndex>();
        const owners = new Map<string, string>();
        for (const [source, { entries }] of Object.entries(all)) {
            const [name = ''] = source.split('/');
            const bundle = bundles.get(name) ?? {
                dependencies: this.Settings(name).dependencies ?? [],
                assets: {},
            };
            bundles.set(name, bundle);
            for (const [path, entry] of Object.entries(entries)) {
                const owner = owners.get(path);
                if (owner) this._report.problems.push(`assets/${source}:1: ${path} is already in assets/${owner}`);
                owners.set(path, source);
                bundle.assets[inBundle(path)] = entry;
            }
        }
        WriteBundles(bundles.keys());
        for (const [name, bundle] of bundles) {
            if (this.Settings(name).together) bundle.texts = this.Texts(name, bundle);
            WriteChanged(join('build/assets', name, 'index.json'), JSON.stringify(bundle));
        }
    }

    /** A screen of a chapter that the catalogue lacks can be drawn and written, and never opened. */
    private FindUnlisted(all: Record<string, Built>) {
        const listed = new Set(Object.values(UIKeys).map(({ key }) => `${key}.svg`));
        for (const [source, { components = [] }] of Object.entries(all)) {
            if (listed.has(source) || !/^Chapter\d.*\/Prefabs\/\w+\.svg$/.test(source)) continue;
            if (!components.includes('UIPanel')) continue;
            const name = posix.basename(source, '.svg');
            this._report.problems.push(`assets/${source}:1: enter ${name} in the catalogue, src/view/UIKeys.ts`);
        }
    }

    private Texts(name: string, { assets }: BundleIndex) {
        const { apart = [] } = this.Settings(name);
        const near = Object.entries(assets).filter(([path]) => !apart.includes(path));
        const files = [...new Set(near.map(([, entry]) => entry.file))];
        const read = (file: string) => readFileSync(join('build/assets', name, file), 'utf8');
        return Object.fromEntries(files.map((file) => [file, read(file)]));
    }

    /** `assets/<Bundle>/bundle.json`: which bundles it needs, and whether its files come in one, `apart` from some. */
    private Settings(bundle: string): { dependencies?: string[]; together?: boolean; apart?: string[] } {
        const path = join('assets', bundle, 'bundle.json');
        return existsSync(path) ? JSON.parse(readFileSync(path, 'utf8')) : {};
    }

    private RemoveOld(before: Record<string, Built>, after: Record<string, Built>) {
        const outputs = (all: Record<string, Built>) =>
            Object.entries(all).flatMap(([source, { entries }]) =>
                Object.values(entries).map((entry) => this.Output(source, entry)),
            );
        const kept = new Set(outputs(after));
        for (const path of new Set(outputs(before))) if (!kept.has(path)) rmSync(path, { force: true });
    }
}

/** Two people may have taken the same next number; JSON would quietly keep the later row. */
function refuseDoubleRow(source: string, text: string) {
    const keys = new Set<string>();
    for (const [at, line] of text.split('\n').entries()) {
        const key = /^ {4}"([^"]+)":/.exec(line)?.[1];
        if (key && keys.has(key)) throw new SourceError(`assets/${source}`, at + 1, `"${key}" stands here twice`);
        if (key) keys.add(key);
    }
}

/** `Name` is what code calls a row: the game itself does not read it. */
function withoutNames(column: string, value: unknown) {
    return column === 'Name' ? undefined : value;
}

function inBundle(path: string) {
    return path.slice(path.indexOf('/') + 1);
}

function hashOf(texts: readonly string[]) {
    const hash = createHash('sha1');
    for (const text of texts) hash.update(text).update('\0');
    return hash.digest('hex');
}
