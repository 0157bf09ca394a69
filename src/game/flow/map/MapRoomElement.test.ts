import { expect, test } from 'vitest';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { UIButton } from '../../../widgets/buttons/UIButton';
import { AddControl, AddNode, Frames, StartBench } from '../../../widgets/TestBench';
import { MapRoomElement } from './MapRoomElement';

test('a new room beats until it is hidden, and tapping it puts the map’s red dot out', () => {
    StartBench();
    const [mark, here] = [AddNode('New'), AddNode('Here')];
    const room = AddControl(MapRoomElement, { new: mark, select: here });
    const heard: string[] = [];
    room.ClickEvent.on(() => heard.push('tapped'));
    EventSingle.Instance.On(EventDefine.CLEAR_MAP_RED_DOT, null, () => heard.push('seen'));
    const tap = () => room.Node.Emit(UIButton.EventClick);

    room.Setup(true);
    Frames(30);
    expect(mark.ScaleX).toBeCloseTo(1.2, 1);
    tap();
    room.Setup(false);
    tap();
    expect([heard, mark.Active]).toEqual([['tapped', 'seen', 'tapped'], false]);

    room.Setup(true);
    room.Node.Active = false;
    const { ScaleX } = mark;
    Frames(20);
    expect(mark.ScaleX).toBe(ScaleX);
    room.select = false;
    expect(here.Active).toBe(false);
});
