import type { WebBrowserGetUserInfoViewModel } from '#models';
import type { DisplayNode } from '../engine/DisplayNode';
import type { SDKUserInfo } from '../platform/ISDKChannel';
import { DefineView } from '../view/DefineView';
import { Toast } from '../view/Toast';
import { UIBaseCtrl } from '../view/UIBaseCtrl';
import { UIKeys } from '../view/UIKeys';
import { HeadItemComponent } from './HeadItemComponent';
import type { Question } from './QuestionBusiness';

const AvatarCount = 25;

/** The player gives a name and picks one of the avatars. Both are still there the next time. */
export class WebBrowserGetUserInfoComponent extends UIBaseCtrl<WebBrowserGetUserInfoViewModel> {
    private _url = '';

    OnShow({ Request }: Question<SDKUserInfo>) {
        const { Avators, AvatorDialog, NicknameInput } = this.ViewModel;
        this.OnSignal(Avators.OnRedraw, this.DrawAvatar);
        this.OnClick('HeadBtn', () => {
            AvatorDialog.Active = true;
            Avators.Count = AvatarCount;
        });
        this.OnClick('RegisterBtn', () => {
            const info = { AvatarUrl: this._url, NickName: NicknameInput.Text };
            if (!info.NickName) Toast('昵称不能为空');
            else if (!info.AvatarUrl) Toast('头像尚未选择');
            else {
                console.log(info);
                this.Close();
                Request.Run(() => info);
            }
        });
    }

    private DrawAvatar(index: number, node: DisplayNode) {
        const url = `PreRes/Images/avatar_${index + 1}`;
        node.GetComponent(HeadItemComponent)?.SetContent(this.Context.Res, url, (chosen) => this.Choose(chosen));
    }

    private Choose(url: string) {
        this._url = url;
        this.ViewModel.AvatorDialog.Active = false;
        this.ViewModel.Head.SetSprite(this.Context.Res, url);
    }
}

export const WebBrowserGetUserInfoView = DefineView(UIKeys.WebBrowserGetUserInfoView, WebBrowserGetUserInfoComponent);
