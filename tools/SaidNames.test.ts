import { expect, test } from 'vitest';
import { KeepSaid } from './SaidNames';

test('only names that are said are shipped', () => {
    const names =
        'export const Tips = {\n    /** a */\n    DoorIsBolted: 1006,\n    /** b */\n    NobodySaysIt: 1007,\n};\n';
    const kept = KeepSaid(names, "C1.Tip('DoorIsBolted'); // not NobodySaysItEver");
    expect(kept).toContain('DoorIsBolted: 1006');
    expect(kept).not.toContain('NobodySaysIt');
});
