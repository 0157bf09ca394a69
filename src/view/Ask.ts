import type { I18nString } from '../data/i18n/I18nString';
import { AlertMgr } from './AlertMgr';

type Answer = readonly [label: I18nString, action: () => void];

/** A dialog that closes with either answer. `isRightSafe`: the left one loses something, so the right one is golden. */
export function Ask(content: string, left: Answer, right?: Answer, isRightSafe = false) {
    AlertMgr.Instance.Open((alert) => {
        const button = ([label, action]: Answer) => ({
            EvName: label.ToLocalString(),
            Callback: () => {
                AlertMgr.Instance.Close(alert);
                action();
            },
        });
        alert.Content = content;
        alert.IsRightSafe = isRightSafe;
        alert.LeftOption = button(left);
        if (right) alert.RightOption = button(right);
    }, undefined);
}
