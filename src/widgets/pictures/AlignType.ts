/** To which edges or centre lines a picture keeps; the flags can be combined. */
export enum AlignType {
    Bottom = 1,
    Left = 2,
    Right = 4,
    Top = 8,
    HorizontalCenter = 16,
    VerticalCenter = 32,
}
