/** The heads-up display, in its four views, and the title of each chapter. */
import './CommonChapterTitleView';
import './CommonLeftRightView';
import './CommonLeftView';
import './CommonRightView';
import './CommonTopView';
