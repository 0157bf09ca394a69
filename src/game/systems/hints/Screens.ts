/** The screen of the hints. */
import './CommonHintView';
