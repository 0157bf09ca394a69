import { Component } from '../../engine/Component';

/** Shows which page a carousel is on. */
export abstract class UICarouselProgressBar extends Component {
    /** The carousel is shown. */
    OnPages(_count: number, _current: number): void {}
    /** The carousel sets off from one page to another. */
    OnBeforeIndexChanged(_last: number, _current: number): void {}
    /** It has arrived, or is called on to yet another page. */
    OnAfterIndexChanged(_last: number, _current: number): void {}
}
