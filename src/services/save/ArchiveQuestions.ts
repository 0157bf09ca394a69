import { DateUtil } from '../../data/DateUtil';
import { StringDefine } from '../../data/StringDefine';
import { Ask } from '../../view/Ask';

type Action = () => void;

/** The cloud copy could not be fetched. */
export function ArchiveError(retry: Action, playLocal: Action) {
    Ask(
        StringDefine.ARCHIVE_REMOTE_LOAD_ERROR.ToLocalString(),
        [StringDefine.Retry, retry],
        [StringDefine.ARCHIVE_LOCAL_USE, playLocal],
    );
}

/** The cloud copy is damaged, and there is no other. Nothing is given up without a second question. */
export function ArchiveParseError(retry: Action, reset: Action) {
    const confirm = () =>
        Ask(
            StringDefine.ARCHIVE_RESET_TIP.ToLocalString(),
            [StringDefine.STRING_5, retry],
            [StringDefine.STRING_4, reset],
        );
    Ask(
        StringDefine.ARCHIVE_PARSE_ERROR.ToLocalString(),
        [StringDefine.RESET_BTN, confirm],
        [StringDefine.Retry, retry],
    );
}

/** Two saves, each with something that the other lacks. The dates are in milliseconds. */
export function ArchiveDiff(cloudDate: number, localDate: number, takeCloud: Action, keepLocal: Action) {
    const line = (title: string, date: number, isNewer: boolean) => {
        const mark = isNewer ? StringDefine.ARCHIVE_NEW.ToLocalString() : '';
        return `${' '.repeat(12)}${title} ${DateUtil.yymmdd_hhmmss(date)}${mark}`;
    };
    const lines = [
        StringDefine.ARCHIVE_DIFF.ToLocalString(),
        line(StringDefine.ARCHIVE_REMOTE_DATE.ToLocalString(), cloudDate, cloudDate > localDate),
        line(StringDefine.ARCHIVE_LOCAL_DATE.ToLocalString(), localDate, cloudDate <= localDate),
    ];
    Ask(lines.join('\n'), [StringDefine.ARCHIVE_REMOTE_USE, takeCloud], [StringDefine.ARCHIVE_LOCAL_USE, keepLocal]);
}
