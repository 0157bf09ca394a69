/** The remarks that the game flashes when something cannot be done yet: named after the rows of the table, which the editor shows beside each name. */
export { TipDefine } from '#words';
