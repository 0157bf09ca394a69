import { expect, test } from 'vitest';
import { UIButton } from '../widgets/buttons/UIButton';
import { UIAnimation } from '../widgets/movements/UIAnimation';
import { UISlider } from '../widgets/sliders/UISlider';
import { AddControl, Frames, Press, StartBench } from '../widgets/TestBench';
import { UILabel } from '../widgets/texts/UILabel';
import { UIAniamtionDebug } from './UIAniamtionDebug';

test('a clip is stepped, slid, played and held', () => {
    StartBench();
    const animation = AddControl(UIAnimation, { defaultClip: '' });
    animation.Bind([{ name: 'fall', length: 1.5, moved: [] }]);
    const [startBtn, pauseBtn, prevFrameBtn, nextFrameBtn] = [200, 400, 600, 800].map((x) =>
        AddControl(UIButton, {}, undefined, x),
    );
    const [startLabel, pauseLabel, progressLabel] = [1, 2, 3].map(() => AddControl(UILabel, {}, undefined, 5000));
    const slider = AddControl(UISlider, { handle: AddControl(UILabel).Node }, undefined, 1000);
    const buttons = { startBtn, pauseBtn, prevFrameBtn, nextFrameBtn, slider };
    AddControl(UIAniamtionDebug, { animation, clip: 'fall', startLabel, pauseLabel, progressLabel, ...buttons });
    const told = () => [progressLabel?.Text, startLabel?.Text, pauseLabel?.Text].join(' ');

    Press(600);
    expect(progressLabel?.Text).toBe('0/45');
    Press(800);
    Press(800);
    Press(600);
    expect(progressLabel?.Text).toBe('1/45');

    Press(200);
    Frames(30);
    expect(told()).toBe('15/45 结束 暂停');
    Press(400);
    Frames(30);
    expect(told()).toBe('15/45 结束 恢复');

    Press(1050);
    expect(progressLabel?.Text).toBe('15/45');
    Press(1050);
    expect(told()).toBe('45/45 开始 暂停');
    Press(800);
    expect(progressLabel?.Text).toBe('45/45');

    Press(200);
    Frames(100);
    expect(told()).toBe('45/45 开始 暂停');
});
