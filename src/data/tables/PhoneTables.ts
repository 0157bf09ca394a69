import { I18nString } from '../i18n/I18nString';
import { TableRepository } from '../TableRepository';

// What the phone shows.

export class PhoneChatTable {
    Id = 0;
    Content = '';
    Effect = '';
    ContentColor = '';
    Items: readonly number[] = [];
}
export class PhoneChatTableRepository extends TableRepository('PhoneChatTable', PhoneChatTable) {}

export class PhoneChatConfigTable {
    Id = 0;
    Title = 0;
    releaseMsg = '';
    /** Lines: first, last, first, last. */
    ChatContent: readonly number[] = [];
}
export class PhoneChatConfigTableRepository extends TableRepository('PhoneChatConfigTable', PhoneChatConfigTable) {}

export class PhoneAlbumTable {
    Id = 0;
    Icon = '';
}
export class PhoneAlbumTableRepository extends TableRepository('PhoneAlbumTable', PhoneAlbumTable) {}

export class NotepadAvatarTable {
    _Name = '';
    AvatarPath = '';

    get Name() {
        return I18nString.CreateByString(this._Name);
    }
}
export class NotepadAvatarTableRepository extends TableRepository('NotepadAvatarTable', NotepadAvatarTable) {}

export class ConstellationTable {
    Id = 0;
    _Name = '';
    EnName = '';
    SelectIcon = '';
    NormalIcon = '';
    Matchs: readonly number[] = [];

    get Name() {
        return I18nString.CreateByString(this._Name);
    }
}
export class ConstellationTableRepository extends TableRepository('ConstellationTable', ConstellationTable) {}

export class IllustratedRoleTable {
    RoleId = 0;
    Stickers: readonly number[] = [];
    RoleSprite = '';
    _RoleName = '';

    get RoleName() {
        return I18nString.CreateByString(this._RoleName);
    }
}
export class IllustratedRoleTableRepository extends TableRepository('IllustratedRoleTable', IllustratedRoleTable) {}

export class IllustratedStickerTable {
    id = 0;
    StickerPath = '';
    LockStickerPath = '';
}
export class IllustratedStickerTableRepository extends TableRepository(
    'IllustratedStickerTable',
    IllustratedStickerTable,
) {}
