/** The mistakes that cost a heart: named after the rows of the table, which the editor shows beside each name. */
export { IdolDefine } from '#words';
