/** What the player is to do next, as the top bar says it: named after the rows of the table, which the editor shows beside each name. */
export { TargetDefine } from '#words';
