/** The title and what opens from it. */
import './LoginView';
import './SeriesView';
