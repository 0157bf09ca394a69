import { posix } from 'node:path';
import { DOMParser } from '@xmldom/xmldom';

/** Something wrong in a source file, told so that an editor can jump there. */
export class SourceError extends Error {
    constructor(file: string, line: number, text: string) {
        super(`${file}:${line}: ${text}`);
    }
}

/** One element of a file, as plain data. */
export interface Element {
    readonly file: SvgFile;
    readonly tag: string;
    readonly line: number;
    readonly attributes: Readonly<Record<string, string>>;
    readonly children: readonly Element[];
    readonly text: string;
}

/** What other elements borrow and the file itself does not show. */
const materials = new Set(
    'defs linearGradient radialGradient pattern clipPath mask symbol marker filter style metadata title desc'.split(
        ' ',
    ),
);

export function IsMaterial(element: Element) {
    return materials.has(element.tag);
}

export function Refuse(element: Element, text: string): never {
    throw new SourceError(element.file.path, element.line, text);
}

/** A drawing's source, with its elements by id. */
export class SvgFile {
    readonly root: Element;
    /** All that the drawing shows in the beginning, to be borrowed as one. */
    readonly whole: Element;
    private readonly _byId = new Map<string, Element>();

    /** `path` begins at the root of the project, as messages show it. */
    constructor(
        readonly path: string,
        text: string,
    ) {
        const document = parse(path, text);
        if (document?.localName !== 'svg') throw new SourceError(path, 1, 'this is no SVG file');
        this.root = this.Read(document as unknown as ParsedNode);
        this.whole = { ...this.root, tag: 'g', attributes: {} };
    }

    ById(id: string) {
        return this._byId.get(id);
    }

    private Read(node: ParsedNode): Element {
        const attributes: Record<string, string> = {};
        for (let i = 0; i < node.attributes.length; i++) {
            const { name, value } = node.attributes[i] as { name: string; value: string };
            attributes[name === 'xlink:href' ? 'href' : name] = value;
        }
        const children: Element[] = [];
        let text = '';
        for (let child = node.firstChild; child; child = child.nextSibling) {
            if (child.nodeType === 1) children.push(this.Read(child));
            else if (child.nodeType === 3 || child.nodeType === 4) text += child.nodeValue;
        }
        const element = { file: this, tag: node.nodeName, line: node.lineNumber, attributes, children, text };
        const id = attributes.id;
        if (id) {
            if (this._byId.has(id)) Refuse(element, `the id "${id}" stands here twice`);
            this._byId.set(id, element);
        }
        return element;
    }
}

function parse(path: string, text: string) {
    const problems: SourceError[] = [];
    const onError = (_level: string, message: string, { locator }: { locator?: { lineNumber: number } }) => {
        problems.push(new SourceError(path, locator?.lineNumber ?? 1, message));
    };
    try {
        const { documentElement } = new DOMParser({ onError }).parseFromString(text, 'image/svg+xml');
        if (!problems.length) return documentElement;
    } catch (error) {
        problems.push(new SourceError(path, 1, `${error}`));
    }
    throw problems[0];
}

/** What is used of the parser's nodes. */
interface ParsedNode {
    nodeType: number;
    nodeName: string;
    nodeValue: string;
    lineNumber: number;
    attributes: ArrayLike<{ name: string; value: string }>;
    firstChild: ParsedNode | null;
    nextSibling: ParsedNode | null;
}

/** The drawings below `assets/`, each read once; remembers who borrows from whom. */
export class Library {
    private readonly _files = new Map<string, SvgFile>();
    readonly borrowed = new Map<string, Set<string>>();

    /** `read` gives the text of a file below `assets/`. */
    constructor(private readonly _read: (path: string) => string) {}

    /** `path` begins at the assets' root: "Common/kit.svg". */
    Open(path: string) {
        let file = this._files.get(path);
        if (!file) {
            file = new SvgFile(posix.join('assets', path), this._read(path));
            this._files.set(path, file);
        }
        return file;
    }

    /** The element that an `href` or `url(…)` means; the whole drawing, where it names none. */
    Follow(from: Element, link: string): Element {
        const [path = '', id = ''] = link.split('#');
        const file = path ? this.OpenFor(from, path) : from.file;
        const found = id ? file.ById(id) : file.whole;
        if (!found) Refuse(from, `${link} leads nowhere`);
        return found;
    }

    private OpenFor(from: Element, path: string) {
        if (!path.startsWith('/')) Refuse(from, `${path} must begin at the assets' root: "/Common/kit.svg#…"`);
        const lenders = this.borrowed.get(from.file.path) ?? new Set<string>();
        this.borrowed.set(from.file.path, lenders.add(path.slice(1)));
        try {
            return this.Open(path.slice(1));
        } catch (error) {
            if (error instanceof SourceError) throw error;
            return Refuse(from, `there is no file ${path}`);
        }
    }
}
