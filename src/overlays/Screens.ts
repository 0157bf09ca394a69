/** The screens that may appear over every scene. */
import './CommonAlertView';
import './CommonClickAudioView';
import './CommonLoadingView';
import './CommonMaskView';
import './CommonPolicyView';
import './CommonSettingSteamView';
import './CommonSettingView';
import './CommonShadyTransition';
import './CommonSystemView';
import './CommonTipView';
import './CommonToastView';
