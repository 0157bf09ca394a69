import { fault } from './errors/SDKError';
import { getImplByMobileName, ImplType, InnerType, Members, ModuleType, ServiceType } from './Kinds';
import type { Kind } from './ServiceManager';

export type Settings = Readonly<Record<string, unknown>>;

/** One service that a build has, and what it is told. */
export interface ConfiguredService {
    readonly kind: Kind;
    readonly impl: ImplType;
    readonly settings: Settings;
}

/** The native SDK's own list: "ILoginService": ["google", "facebook"]; an empty one means the default. */
export function ReadMobileConfig(text: string): ConfiguredService[] {
    const lists: Readonly<Record<string, readonly string[] | null>> = JSON.parse(text);
    return Members(ServiceType).flatMap((kind) => {
        const names = lists[`I${ServiceType[kind]}`];
        if (names === undefined) return [];
        const impls = names?.length ? names.map(getImplByMobileName) : [ImplType.Default];
        return impls.map((impl) => ({ kind, impl, settings: {} }));
    });
}

interface MiniGameConfig {
    /** What the services of a module are told. */
    readonly modules: Readonly<Record<string, Settings>>;
    /** The services of a module, by names that contain those of their kinds. */
    readonly service: Readonly<Record<string, readonly string[]>>;
}

/** The list that is built into web pages and mini-games, kind by kind in the order in which it names them. */
export function ReadMiniGameConfig(text: string): ConfiguredService[] {
    const { modules, service }: MiniGameConfig = JSON.parse(text);
    const kinds = new Map<Kind, (ConfiguredService & { module: ModuleType })[]>();
    for (const [name, settings] of Object.entries(modules)) {
        const [module, impl] = ReadModuleName(name);
        for (const serviceName of service[name] ?? []) {
            const kind = ReadServiceName(serviceName, name);
            const found = kinds.get(kind) ?? [];
            kinds.set(kind, found);
            const known = found.findIndex((one) => one.impl === impl);
            if (known < 0) found.push({ kind, impl, settings, module });
            else if (found[known].module === module) found[known] = { kind, impl, settings, module };
        }
    }
    return [...kinds.values()].flat();
}

/** "module_login_web_google": group, anything, implementation. */
function ReadModuleName(name: string): [ModuleType, ImplType] {
    if (name === 'builtin') return [ModuleType.Builtin, ImplType.Default];
    const parts = name.split('_');
    const module = Named(ModuleType, parts[1]);
    const impl = Named(ImplType, parts[3]);
    if (!name.startsWith('module') || parts.length !== 4 || module === undefined || impl === undefined) {
        throw fault(`module not found, module name: ${name}`);
    }
    return [module, impl];
}

function Named<K extends number>(kinds: Readonly<Record<string, string | K>>, name: string | undefined) {
    return Members(kinds).find((kind) => String(kinds[kind]).toLowerCase() === name?.toLowerCase());
}

function ReadServiceName(name: string, module: string): Kind {
    const within = <K extends number>(kinds: Readonly<Record<string, string | K>>) =>
        Members(kinds).find((kind) => name.toUpperCase().includes(String(kinds[kind]).toUpperCase()));
    const kind = within(ServiceType) ?? within(InnerType);
    if (kind !== undefined) return kind;
    throw fault(`service type not found, module name: ${module}, service type name: ${name}`);
}
