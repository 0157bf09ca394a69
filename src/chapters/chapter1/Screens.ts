import './bedroom/Screens';
import './Walls';
