/** Widths of the characters from " " to "~" in thousandths of the font's size. Nearly all others are as wide as high. */
const regular = widths(`224 323 474 555 555 921 680 278 338 338 467 555 278 347 278 392 555 555 555 555 555 555 555 555
    555 555 278 278 555 555 555 474 946 608 657 638 688 589 552 689 728 293 535 646 543 812 723 742 633 742 635 596 599
    721 575 878 573 531 603 338 392 338 555 559 606 563 618 510 620 554 325 564 607 275 275 552 284 926 610 606 620 620
    388 468 377 607 521 802 498 521 475 338 270 338 555`);
const bold = widths(`227 370 574 590 590 963 740 325 378 378 507 590 325 370 325 387 590 590 590 590 590 590 590 590
    590 590 325 325 590 590 590 514 1007 641 681 656 714 615 585 717 757 330 568 686 578 853 749 770 667 770 682 624 625
    748 619 915 627 580 613 378 387 378 590 567 626 591 644 527 644 581 372 597 640 304 306 604 315 964 641 626 644 644
    437 495 421 637 576 863 562 574 511 378 296 378 590`);

/** The others, regular and bold. */
const narrow: Readonly<Record<string, readonly [number, number]>> = {
    '—': [894, 908],
    '–': [536, 544],
    '°': [370, 404],
    '©': [832, 849],
    '®': [473, 513],
    '™': [711, 760],
    '€': [555, 590],
    '£': [555, 590],
    '¥': [555, 590],
    é: [554, 581],
};

function widths(text: string) {
    return text.split(/\s+/).map(Number);
}

/** A line's height, in sizes of the font. */
export const LineHeight = 1.3;

/** How far the baseline lies below the middle of the line, in sizes of the font. */
export const BaselineDrop = 0.36;

export function CharWidth(char: string, size: number, isBold = false) {
    const width = (isBold ? bold : regular)[char.charCodeAt(0) - 32] ?? narrow[char]?.[isBold ? 1 : 0];
    return ((width ?? 1000) * size) / 1000;
}

export function TextWidth(text: string, size: number, isBold = false) {
    let width = 0;
    for (const char of text) width += CharWidth(char, size, isBold);
    return width;
}
