/** The hints, chapter by chapter: named after the rows of the table, which the editor shows beside each name. */
export { HintDefine } from '#words';
