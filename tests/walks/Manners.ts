/** What players touch before anything else, in this order: what speaks to them, points at something or is in the way. */
export const manners = [
    // The careful answer stands on the right; some questions have only one.
    'Alert/RightBtn',
    'Alert/LeftBtn',
    'DialogueView/OptionLabel',
    'DialogueView/NextBtn',
    // The rings of a tutorial.
    'ShapeOval',
    'ShapeRect',
    'RoundShapeRect',
    'ItemDetailPopupView/MaskCloseBtn',
    'ItemDetailsView/CloseBtn',
    'CommonHintView/CloseBtn',
    'CommonPolicyView/CloseBtn',
    'CommonSettingView/CloseButton',
    'SeriesView/BackBtn',
    // The rules of the cable board.
    'ConfirmTipBtn',
    // Begins a new game where there is none.
    'LoginView/ContinueBtn',
];
