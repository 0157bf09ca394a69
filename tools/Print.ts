/** Says what a tool has to say. The game's own log would stand between the lines: from here on nobody hears it. */
export const Print = console.log;

console.log = () => {};
console.info = () => {};
