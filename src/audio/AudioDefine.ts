/** The sounds, pieces of music and voices: named after the rows of the table, which the editor shows beside each name. */
export { AudioDefine } from '#words';
