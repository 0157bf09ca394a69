import type { DialogueViewModel } from '#models';
import { CrowdTableRepository, EStoryPosition, type StoryTable } from '../../../data/tables/StoryTables';
import type { AssetModule } from '../../../res/AssetModule';
import { PictureLoad } from '../../../widgets/pictures/PictureLoad';

/** The pictures of all who are seen while a row is told. */
export function FacesOf({ Crowd, Icon }: Readonly<StoryTable>): readonly string[] {
    if (Crowd > 0) return CrowdTableRepository.Instance.GetByPk(Crowd)?.Icons ?? [];
    return Icon ? [Icon] : [];
}

/** Shows who says a row: a name and a portrait on one side, several people, or nobody. */
export class Speaker {
    private readonly _portrait = new PictureLoad();

    constructor(
        private readonly _model: DialogueViewModel,
        private readonly _res: AssetModule,
    ) {}

    Show(row: Readonly<StoryTable>) {
        const crowd = row.Crowd > 0 ? CrowdTableRepository.Instance.GetByPk(row.Crowd) : undefined;
        const name = row.Name.ToLocalString();
        this.Hide();
        if (crowd) {
            this._model.CrowdDialogueRole.ShowRoles(crowd.FrontIndex, crowd.Icons, this._res);
            if (name) this._model.CrowdName.Show(name);
        } else {
            this._model.DialogueName.ShowName(name, row.Position);
            if (row.Icon && row.Position !== EStoryPosition.None) this.ShowPortrait(row);
        }
    }

    Hide() {
        const { DialogueName, DialogueRole, CrowdName, CrowdDialogueRole } = this._model;
        this._portrait.Cancel();
        DialogueName.HideAll();
        DialogueRole.HideRole();
        CrowdName.Hide();
        CrowdDialogueRole.HideRoles();
    }

    /** The plates unfold anew in each dialogue. */
    Reset() {
        this.Hide();
        this._model.DialogueName.ResetSpineStates();
        this._model.CrowdName.ResetSpineState();
    }

    private ShowPortrait({ Icon, Position }: Readonly<StoryTable>) {
        this._portrait.Start(this._res, Icon, (frame) => this._model.DialogueRole.ShowRole(frame, Position));
    }
}
