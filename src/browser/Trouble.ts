/**
 * Covers the game with a word on what is the matter and a link that loads the page again. All of it stands in the page
 * itself, which also shows it when the game's code does not come: that is the trouble named `waiting`.
 */
export function SetTrouble(name: 'waiting' | 'network' | 'picture', isOn: boolean) {
    document.getElementById('trouble')?.classList.toggle(name, isOn);
}
