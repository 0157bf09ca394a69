/** The tutorials' screen. */
import './GuidanceView';
