import type { I18nString } from '../data/i18n/I18nString';
import { AlertMgr, type AlertOptions } from './AlertMgr';

type Answer = readonly [label: I18nString, action: () => void];

/** What else a dialog may have. */
type Look = Pick<AlertOptions, 'Title' | 'IsRightSafe' | 'CloseOption'>;

/** A dialog that closes with either answer. */
export function Ask(content: string, left: Answer, right?: Answer, look: Look = {}) {
    AlertMgr.Instance.Open((alert) => {
        const button = ([label, action]: Answer) => ({
            EvName: label.ToLocalString(),
            Callback: () => {
                AlertMgr.Instance.Close(alert);
                action();
            },
        });
        Object.assign(alert, look);
        alert.Content = content;
        alert.LeftOption = button(left);
        if (right) alert.RightOption = button(right);
    }, undefined);
}
