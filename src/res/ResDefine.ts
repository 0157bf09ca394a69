/** The drawings of which the overlays take as many copies as they need. */
export const ResDefine = {
    Toast: 'Common/Prefabs/Toast',
    Alert: 'Common/Prefabs/Alert/Alert',
} as const;
