import { beforeEach, expect, test } from 'vitest';
import { DrawingAsset } from '../../engine/assets/Asset';
import { BuildDrawing, RegisterComponents } from '../../engine/assets/Build';
import type { DrawingData, PartData } from '../../engine/Drawing';
import { stage } from '../../engine/Engine';
import { Frames, StartBench } from '../TestBench';
import { CircularDanmaku } from './CircularDanmaku';
import { HorizontalDanmaku } from './HorizontalDanmaku';
import { SubtitlesDanmaku } from './SubtitlesDanmaku';
import { UILabel } from './UILabel';

beforeEach(() => {
    StartBench();
    RegisterComponents({ CircularDanmaku, HorizontalDanmaku, SubtitlesDanmaku, UILabel });
});

type Settings = NonNullable<PartData['components']>[number][1];

const place = { x: 0, y: 0, size: [0, 0], anchor: [0.5, 0.5] } as const satisfies Partial<PartData>;
const text: PartData['text'] = { text: '', size: 20, color: '#ffffff', align: 'center' };

/** A stream as a drawing has it: the template hangs below it, and the text in the template. */
function Draw(name: string, settings: Settings) {
    const label: PartData = {
        ...place,
        size: [0, 0],
        anchor: [0, 0],
        name: 'label',
        components: [['UILabel', {}]],
        text,
    };
    const comment: PartData = { ...place, size: [0, 0], anchor: [0, 0], name: 'comment', off: true, children: [label] };
    const isCircular = name === 'CircularDanmaku';
    const root: PartData = {
        ...{ ...place, size: [0, 0], anchor: [0, 0], name },
        components: [
            [name, { ...settings, ...(isCircular ? { comment: { part: 1 } } : { label: { part: 1, as: 'UILabel' } }) }],
        ],
        children: [isCircular ? comment : { ...label, off: true }],
    };
    const data: DrawingData = { root, clips: [], pieces: [], sheet: '', sheetSize: [0, 0] };
    const built = BuildDrawing(new DrawingAsset(name, data, { path: '', svg: '', size: [0, 0], pieces: [] })).Root;
    stage.Root.Add(built);
    return built;
}

const shown = () => stage.Root.Children.flatMap((node) => node.Children).filter((node) => node.Active);

test('comments cross the screen in lanes, all of them, and never run into one another', () => {
    const node = Draw('HorizontalDanmaku', { ranges: [{ startY: 100, height: 70 }] });
    const stream = node.GetComponent(HorizontalDanmaku);
    const texts = Array.from({ length: 14 }, (_, i) => '好'.repeat(1 + ((i * 5) % 12)));
    stream?.Show(texts);
    const seen = new Set<string>();
    const lanes = new Set<number>();
    for (let frame = 0; frame < 900; frame++) {
        Frames(1);
        const flying = shown();
        for (const one of flying) {
            seen.add(`${one.GetComponent(UILabel)?.Text}`);
            lanes.add(one.Y);
            const others = flying.filter((other) => other !== one && other.Y === one.Y);
            const gaps = others.map((other) => Math.abs(other.X - one.X) - (other.Width + one.Width) / 2);
            expect(Math.min(0, ...gaps)).toBe(0);
        }
    }
    expect([seen.size, lanes.size, shown().length]).toEqual([new Set(texts).size, 3, 0]);
    const copies = node.Children.length;
    stream?.Show(texts);
    stream?.Hide();
    expect([node.Children.length, shown().length]).toEqual([copies, 0]);
});

test('subtitles come one after the other, and a second call does not disturb them', () => {
    const stream = Draw('SubtitlesDanmaku', {}).GetComponent(SubtitlesDanmaku);
    const label = stream?.Node.Children[0];
    if (label) label.Active = true;
    const read = (seconds: number) => {
        Frames(seconds * 100, 0.01);
        return [label?.GetComponent(UILabel)?.Text, Math.round(label?.Opacity ?? 0)];
    };
    stream?.Show(['一', '二']);
    expect(read(0.8)).toEqual(['一', 255]);
    stream?.Show(['三']);
    expect(read(1.5)).toEqual(['二', 255]);
    expect(read(1)).toEqual(['二', 0]);
    stream?.Hide();
    stream?.Show(['三']);
    expect(read(0.8)).toEqual(['三', 255]);
});

test('comments from one point fly apart in pairs', () => {
    Draw('CircularDanmaku', { angleRange: [30, 30] })
        .GetComponent(CircularDanmaku)
        ?.Show(['一', '二', '三', '四']);
    Frames(120);
    const sides = shown().map(({ X, Y }) => Math.round((Math.atan2(X, Y) * 180) / Math.PI));
    expect(sides).toEqual([30, -30, 30, -30]);
});
