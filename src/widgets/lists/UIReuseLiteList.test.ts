import { beforeEach, expect, test } from 'vitest';
import type { DisplayNode } from '../../engine/DisplayNode';
import type { PartData } from '../../engine/Drawing';
import { Label } from '../../engine/text/Label';
import { AddDrawn, Frames, StartBench } from '../TestBench';
import { BaseReuseItemCtrl, type IReuseViewModel } from './BaseReuseItemCtrl';
import { UINested } from './UINested';
import { UIReuseLayout } from './UIReuseLayout';
import { UIReuseLiteList } from './UIReuseLiteList';
import { UIScrollView } from './UIScrollView';

let heard: string[] = [];

class RowParts implements IReuseViewModel {
    Title: Label | undefined;

    OnInit(nested: UINested | null) {
        this.Title = nested?.Get('title') as Label;
    }
}

class RowCtrl extends BaseReuseItemCtrl<RowParts> {
    override OnShow() {
        heard.push(`+${this.Index}`);
    }

    override OnHide() {
        heard.push(`-${this.Index}`);
    }

    override OnRefresh(data: string) {
        heard.push(data);
        if (this.VM?.Title) this.VM.Title.Text = data;
    }
}

/** A window of 200 × 250 onto rows of 200 × 100. */
function addList() {
    const part = { x: 0, y: 0, anchor: [0.5, 0.5] as [number, number] };
    const title: PartData = { ...part, name: 'Title', size: [10, 10], text: { text: '', fontSize: 20 } as never };
    const nested: PartData['components'] = [['UINested', { keyList: ['title'], objList: [{ part: 3, as: 'Label' }] }]];
    const item: PartData = { ...part, name: 'Row', size: [200, 100], components: nested, children: [title] };
    const sheet: PartData = {
        ...{ ...part, name: 'Sheet', size: [200, 100], children: [item] },
        components: [['UIReuseLayout', { type: 'vertical' }]],
    };
    const root: PartData = {
        ...{ ...part, name: 'List', size: [200, 250], children: [sheet] },
        components: [
            ['UIScrollView', { content: { part: 1, as: 'DisplayNode' } }],
            ['UIReuseLiteList', { itemTemplate: { part: 2, as: 'DisplayNode' } }],
        ],
    };
    const node = AddDrawn(root, { Label, UINested, UIReuseLayout, UIReuseLiteList, UIScrollView });
    const list = node.GetComponent(UIReuseLiteList) as UIReuseLiteList;
    list.CtrlFactory = () => new RowCtrl();
    list.VMFactory = () => new RowParts();
    list.DataGetter = (index) => `row ${index}`;
    return { list, scroll: node.GetComponent(UIScrollView) as UIScrollView };
}

const textsOn = (sheet: DisplayNode) =>
    sheet.Children.filter(({ Active }) => Active).map((row) => row.GetComponentInChildren(Label)?.Text);

beforeEach(() => {
    StartBench();
    heard = [];
});

test('a long list has nodes for what is seen, and each item keeps its controller', () => {
    const { list, scroll } = addList();
    list.Count = 50;
    Frames(1);
    expect(heard.splice(0)).toEqual(['+0', 'row 0', '+1', 'row 1', '+2', 'row 2']);
    scroll.ScrollToOffset(0, 180);
    Frames(1);
    expect(heard.splice(0)).toEqual(['-0', '+3', 'row 3', '+4', 'row 4']);
    expect(textsOn(scroll.Content)).toEqual(['row 3', 'row 1', 'row 2', 'row 4']);
    expect([list.GetPosByIndex(3)?.y, list.GetPosByIndex(50)]).toEqual([
        scroll.Content.Box.y + 50 * 100 - 350,
        undefined,
    ]);

    list.Count = 50;
    Frames(2);
    expect(heard.splice(0)).toEqual(['row 1', 'row 2', 'row 3', 'row 4']);
    list.Count = 1;
    Frames(1);
    expect([scroll.OffsetY, ...heard.splice(0)]).toEqual([0, '-1', '-2', '-3', '-4', '+0', 'row 0']);
    list.Count = -1;
    expect(list.Count).toBe(1);
});
