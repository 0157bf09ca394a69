/** The things that can be picked up: named after the rows of the table, which the editor shows beside each name. */
export { ItemDefine } from '#words';
