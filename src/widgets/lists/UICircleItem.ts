import { UIObjectCollector } from '../../res/UIObjectCollector';

/** The pattern of a wheel's items, and each item made from it. */
export class UICircleItem extends UIObjectCollector {}
