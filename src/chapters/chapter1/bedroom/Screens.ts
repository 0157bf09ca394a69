/** The bedroom's walls and what can be looked at closely there. */
import './C1Bedchamber_W1';
import './C1Bedchamber_W1DoorView';
import './C1Bedchamber_W2';
