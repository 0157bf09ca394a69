/** What Vite takes from the environment when it builds the page. */
interface ImportMeta {
    readonly env: Readonly<Partial<Record<`VITE_${string}`, string>> & { DEV: boolean }>;
}
