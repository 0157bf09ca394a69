/** Where the page's assets lie; a built page says so itself. */
export const AssetsPlace = document.querySelector<HTMLMetaElement>('meta[name=assets]')?.content ?? 'assets';
