import { Log } from '../../core/Log';
import { Singleton } from '../../core/Singleton';
import { I18nString } from '../i18n/I18nString';
import { TableRepository } from './TableRepository';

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
export class PhoneChatConfigTableRepository extends TableRepository('PhoneChatConfigTable', PhoneChatConfigTable) {
    static override get Instance() {
        return Singleton.Of(PhoneChatConfigTableRepository);
    }

    /** The lines of a set, one range after the other. */
    getChatsRange(set: number): Readonly<PhoneChatTable>[] {
        const ends = this.GetByPk(set)?.ChatContent ?? [];
        const rows: Readonly<PhoneChatTable>[] = [];
        for (let i = 0; i < ends.length; i += 2) {
            const [first = 0, last = 0] = ends.slice(i, i + 2);
            for (let id = first; id <= last; id++) {
                const row = PhoneChatTableRepository.Instance.GetByPk(id);
                if (row) rows.push(row);
                else Log.Warning(`手机聊天室聊天内容读取失败, ID: ${id}`);
            }
        }
        return rows;
    }
}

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
export class NotepadAvatarTableRepository extends TableRepository('NotepadAvatarTable', NotepadAvatarTable) {
    /** Empty for speakers who have no picture. */
    static GetAvatarPath(name: string) {
        return NotepadAvatarTableRepository.Instance.GetByPk(name)?.AvatarPath ?? '';
    }
}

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
