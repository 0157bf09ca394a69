import { TimeSpan } from '../core/time/TimeSpan';
import { WeekTableRepository } from './tables/GameTables';

/** Times as the game shows them. `t` is a date in milliseconds since 1970, shown in the device's time zone. */
export class DateUtil {
    /** 07 */
    static mm(t: number) {
        return Padded(new Date(t).getMinutes());
    }

    /** 07:03 */
    static mmss(t: number) {
        return `${DateUtil.mm(t)}:${Padded(new Date(t).getSeconds())}`;
    }

    /** 09:07 */
    static hhmm(t: number) {
        return `${Padded(new Date(t).getHours())}:${DateUtil.mm(t)}`;
    }

    /** 09:07:03 */
    static hhmmss(t: number) {
        return `${Padded(new Date(t).getHours())}:${DateUtil.mmss(t)}`;
    }

    /** 2024年03月05日09:07:03.045 */
    static yymmdd_hhmmss(t: number) {
        const date = new Date(t);
        const day = `${date.getFullYear()}年${Padded(date.getMonth() + 1)}月${Padded(date.getDate())}日`;
        return `${day}${DateUtil.hhmmss(t)}.${Padded(date.getMilliseconds(), 3)}`;
    }

    /** 3月5日 */
    static mmdd(t: number) {
        const date = new Date(t);
        return `${date.getMonth() + 1}月${date.getDate()}日`;
    }

    /** 3月5日  星期二 */
    static mmddWeek(t: number) {
        const date = new Date(t);
        const week = WeekTableRepository.Instance.GetByPk(date.getDay())?.WeekName.ToLocalString() ?? '';
        return `${DateUtil.mmdd(t)}  ${week}`;
    }

    /** A length in milliseconds as 00:30.000. */
    static mmssfff(length: number) {
        const { minutes, seconds, milliseconds } = new TimeSpan(length);
        return `${Padded(minutes)}:${Padded(seconds)}.${Padded(Math.floor(milliseconds), 3)}`;
    }

    /** A length in milliseconds as 25:01:01. */
    static countdown_hhmmss(length: number) {
        const { totalHours, minutes, seconds } = new TimeSpan(length);
        return `${totalHours}:${Padded(minutes)}:${Padded(seconds)}`;
    }

    /** A length in seconds as 05.13, rounded up. */
    static ssffBySec(seconds: number) {
        // A hair less, or 5.13 would become 05.14: 100 * 5.13 is a little more than 513.
        const hundredths = Math.max(0, Math.ceil(seconds * 100 - 1e-6));
        return `${Padded(Math.floor(hundredths / 100))}.${Padded(hundredths % 100)}`;
    }
}

function Padded(n: number, digits = 2) {
    return String(n).padStart(digits, '0');
}
