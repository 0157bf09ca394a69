import { beforeEach, expect, test, vi } from 'vitest';
import { StartWithSave } from '../../../../tests/player/LoadedSave';
import { EventDefine } from '../../../core/events/EventDefine';
import { EventSingle } from '../../../core/events/EventSingle';
import { host, stage } from '../../../engine/Engine';
import { AnySDK } from '../../../platform/AnySDK';
import type { AlertOptions } from '../../../view/AlertMgr';
import { NodeContext } from '../../../view/NodeContext';
import { EndingFilmRequest } from './EndingFilmRequest';

let questions: AlertOptions[];
const found = vi.fn();

beforeEach(() => {
    StartWithSave();
    questions = [];
    found.mockClear();
    EventSingle.Instance.On(EventDefine.ALERT_OPEN, null, (alert) => void questions.push(alert));
    Object.assign(host.system, { settings: { endingFilmsUrl: 'https://films.test' } });
    host.http.Send = (_, done) => {
        const answer = host.clock.After(1, () => done(new Error('no network'), null));
        return { Abort: () => answer.Cancel() };
    };
    vi.spyOn(AnySDK.Instance, 'Enable', 'get').mockReturnValue(false);
});

function answer(side: 'LeftOption' | 'RightOption') {
    questions.pop()?.[side]?.Callback?.call(null);
    for (let frame = 0; frame < 5; frame++) stage.Frame(1 / 60);
}

test.each([
    ['there', 1],
    ['gone', 0],
])('a film that cannot be had gives way to the drawn one, if the player is still %s', (where, films) => {
    const request = new EndingFilmRequest(new NodeContext(), found);
    request.Start();
    answer('LeftOption');
    expect(questions).toHaveLength(1);
    answer('LeftOption');
    if (where === 'gone') request.Close();
    answer('LeftOption');
    expect(found).toHaveBeenCalledTimes(films);
});

test('who has left is asked nothing more about the film', () => {
    const request = new EndingFilmRequest(new NodeContext(), found);
    request.Start();
    answer('LeftOption');
    const [failure] = questions;
    request.Close();
    failure?.LeftOption?.Callback?.call(null);
    expect(questions).toEqual([failure]);
});
