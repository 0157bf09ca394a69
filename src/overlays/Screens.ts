/** The screens that may appear over every scene. */
import './CommonAlertView';
import './CommonLoadingView';
import './CommonMaskView';
import './CommonShadyTransition';
import './CommonTipView';
import './CommonToastView';
