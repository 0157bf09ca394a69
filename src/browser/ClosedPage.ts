const mark = 'closed';

/** A page cannot close its own window, so the end of the game is a page of its own. */
export function OpenClosedPage() {
    location.search = mark;
}

export function IsClosedPage() {
    return new URLSearchParams(location.search).has(mark);
}

/** Says goodbye, and knows the way back. */
export function ShowClosedPage(place: HTMLElement) {
    place.innerHTML = `
        <style>
            #game { display: grid; place-content: center; justify-items: center; gap: 32px; color: #fff3df;
                background: radial-gradient(circle at 50% 42%, #5a2f55, #2c2348 38%, #140c24 75%);
                font: 28px Evening, sans-serif; text-align: center }
            #game p { margin: 0 }
            #game a { padding: 18px 44px; border-radius: 40px; background: #f2b65a; color: #4a2438;
                font-weight: 700; text-decoration: none }
        </style>
        <p>今晚就到这里，晚安。</p>
        <a href="?">回到游戏</a>`;
}
