import { beforeAll, expect, test } from 'vitest';
import { StartWithSave } from '../../../tests/player/LoadedSave';
import { PasswordDefine } from '../../data/PasswordDefine';
import { PasswordTableRepository } from '../../data/tables/GameTables';
import { EPasswordValitedState, PasswordUtility } from './PasswordUtility';

const { Failed, Success, Continue } = EPasswordValitedState;
const lock = PasswordDefine.C1_DOLL_VAILDATE_PASSWORD_ID;
let answer: string;

beforeAll(() => {
    StartWithSave();
    answer = PasswordTableRepository.Instance.GetByPk(lock)?.password ?? '';
});

test.each<[string, (answer: string) => string, strict: number, beginning: number, length: number]>([
    ['the answer', (text) => text, Success, Success, Success],
    ['nothing', () => '', Failed, Continue, Continue],
    ['its beginning', (text) => text.slice(0, -1), Failed, Continue, Continue],
    ['a wrong beginning', () => '?', Failed, Failed, Continue],
    ['the answer in small letters', (text) => text.toLowerCase(), Failed, Failed, Failed],
    ['more than the answer', (text) => `${text}1`, Failed, Failed, Failed],
])('%s', (_, input, strict, beginning, length) => {
    const text = input(answer);
    expect(PasswordUtility.IsValidatePassword(lock, text)).toBe(strict);
    expect(PasswordUtility.IsValidatePassword(lock, text, true)).toBe(beginning);
    expect(PasswordUtility.IsValidatePassword2(lock, text)).toBe(length);
    expect(PasswordUtility.IsValidatePassword2(lock, text, false)).toBe(strict);
});
