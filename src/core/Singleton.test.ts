import { expect, test } from 'vitest';
import { ForgetSingletons, Singleton } from './Singleton';

class Purse extends Singleton {
    static get Instance() {
        return Singleton.Of(Purse);
    }
    coins = 0;
}

class Hat extends Singleton {
    static get Instance() {
        return Singleton.Of(Hat);
    }
}

test('each class has its one object until the next run', () => {
    Purse.Instance.coins = 3;
    expect(Purse.Instance.coins).toBe(3);
    expect(Hat.Instance).toBeInstanceOf(Hat);
    ForgetSingletons();
    expect(Purse.Instance.coins).toBe(0);
});
