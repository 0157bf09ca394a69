import { Singleton } from '../../core/Singleton';
import { Component } from '../../engine/Component';
import { I18nMgr } from './I18nMgr';

/** A part of a screen that looks different in another language. */
export abstract class I18NComponent extends Component {
    /** The language that it shows; empty for what its drawing holds. */
    LangFlag = '';

    override OnLoad() {
        I18NComponentRegistry.Instance.Regist(this);
    }

    override OnDestroy() {
        I18NComponentRegistry.Instance.Unregist(this);
    }

    ChangeLanguage(flag: string) {
        if (flag === this.LangFlag) return;
        this.LangFlag = flag;
        this.OnLanguageChanged();
    }

    protected abstract OnLanguageChanged(): void;
}

/** All parts that must hear of a new language. */
export class I18NComponentRegistry extends Singleton {
    static get Instance() {
        return Singleton.Of(I18NComponentRegistry);
    }

    private readonly _components = new Set<I18NComponent>();

    Regist(component: I18NComponent) {
        this._components.add(component);
    }

    Unregist(component: I18NComponent) {
        this._components.delete(component);
    }

    OnLanguageChanged() {
        for (const component of this._components) component.ChangeLanguage(I18nMgr.Instance.LangFlag);
    }
}
