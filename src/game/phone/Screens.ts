/** The phone's screens. Its apps are listed in `Applications`. */
import './PhoneMainView';
