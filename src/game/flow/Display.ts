/** The heads-up display, in its four views. */
import './CommonLeftRightView';
import './CommonLeftView';
import './CommonRightView';
import './CommonTopView';
