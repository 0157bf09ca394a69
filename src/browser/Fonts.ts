/** Brings the font of the title; the rest of it comes with the first word that needs it. */
export async function LoadFonts() {
    const sheet = document.createElement('link');
    sheet.rel = 'stylesheet';
    sheet.href = 'assets/fonts/fonts.css';
    await new Promise((pass) => {
        sheet.onload = sheet.onerror = pass;
        document.head.append(sheet);
    });
    const weights = ['normal', 'bold'];
    await Promise.allSettled(weights.map((weight) => document.fonts.load(`${weight} 30px Evening`, '开始游戏')));
}
