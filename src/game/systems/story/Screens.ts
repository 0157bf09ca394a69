/** What tells the story. */
import './DialogueView';
