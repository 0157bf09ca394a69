import { EventDefine } from '../../core/events/EventDefine';
import { EventSingle } from '../../core/events/EventSingle';
import { Log } from '../../core/Log';
import { Platform } from '../../core/Platform';
import { AppUtils } from '../../core/utils/AppUtils';
import { type PackageConfig, PackageConfigMgr } from '../../data/remote/PackageConfigMgr';
import { EModuleKeys } from '../../data/remote/RemoteConfigKeys';
import { RemoteConfigMgr } from '../../data/remote/RemoteConfigMgr';
import { UpdateDataMgr } from '../../data/remote/UpdateDataMgr';
import { StringDefine } from '../../data/StringDefine';
import { host } from '../../engine/Engine';
import { AnySDK } from '../../platform/AnySDK';
import type { IFileSystem } from '../../platform/files/IFileSystem';
import { AskAgain } from './AskAgain';
import { HotUpdate } from './HotUpdate';
import { PACKAGE_CONFIG_FILE_NAME, ReadPackageConfig } from './PackageConfigFile';
import type { UpdateDialogueIntent } from './UpdateDialogue';
import { Finish, UpdateFolder } from './UpdateFolder';

/** The screen on which a phone's game begins. */
export interface StartScreen {
    /** What is being done just now. */
    Tell(text: string): void;
    ShowVersion(text: string): void;
    /** The newer version is offered; the player may decline. */
    Offer(intent: UpdateDialogueIntent): void;
    OpenTitle(): void;
}

/**
 * A phone's start, step by step: the platform, its splash, what package this is, and whether there is a newer one. What
 * the platform lacks is passed over.
 */
export async function StartOnPhone(screen: StartScreen) {
    const { SDKChannel, FileSystem } = AnySDK.Instance.Enable ? AnySDK.Instance : {};
    if (SDKChannel) await StartPlatform();
    EventSingle.Instance.Dispatch(EventDefine.SPLASH_FINISHED);
    if (SDKChannel?.AskForTracking) await Finish(SDKChannel.AskForTracking());
    const folder = FileSystem && new UpdateFolder(FileSystem);
    const installed = folder && (await ReadInstalled(folder.Files));
    if (!folder || !installed) {
        screen.OpenTitle();
        return;
    }
    const downloaded = ReadDownloaded(folder);
    PackageConfigMgr.Instance.Refresh(installed, downloaded);
    const { AppVersionName, ResVersionName, ResVersionCode } = PackageConfigMgr.Instance;
    screen.ShowVersion(`APP ${AppVersionName} RES ${ResVersionName}`);
    // The store has brought an app that is newer than what was downloaded before.
    if (folder.Running && ResVersionCode === installed.VersionCode) {
        screen.Tell(StringDefine.Clean_Update_Assets_Tips.ToLocalString());
        await Clean(folder);
        return;
    }
    screen.Tell(StringDefine.Get_Remote_Config_Tips.ToLocalString());
    await Answered(EventDefine.REFRESH_REMOTE_CONFIG, EventDefine.REFRESH_REMOTE_CONFIG_COMPLETED);
    if (RemoteConfigMgr.Instance.IsModuleEnable(EModuleKeys.UPDATE_MODULE, false)) {
        screen.Tell(StringDefine.Check_Update_Version_Tips.ToLocalString());
        await Answered(EventDefine.UPDATE_VERSION_CHECK, EventDefine.UPDATE_VERSION_CHECK_COMPLETED);
        screen.Tell('');
        if (['hot-update', 'jump-update'].includes(UpdateDataMgr.Instance.UpdateType)) {
            const update = new HotUpdate(folder);
            screen.Offer({
                Update: () => void update.Start(),
                Clean: () => void Clean(folder),
                Leave: () => folder.Leave(),
            });
            return;
        }
    }
    await folder.Sweep();
    host.clock.After(1000, () => screen.OpenTitle());
}

/** Whoever signs players in asks again when this fails, so it ends well or not at all. */
async function StartPlatform() {
    const { SDKChannel, SDKSplash } = AnySDK.Instance;
    await new Promise<void>((done) => {
        const bus = EventSingle.Instance;
        bus.On(EventDefine.SDK_INIT_RESULT, null, function hear(isStarted) {
            if (!isStarted) return;
            bus.Off(EventDefine.SDK_INIT_RESULT, null, hear);
            done();
        });
        bus.Dispatch(EventDefine.SDK_INIT);
    });
    if (Platform.IsiOS) SDKChannel.showHomePage(() => {});
    await new Promise<void>((ended) => SDKSplash.SetEndCallback(ended));
}

/** Raises a question, and waits until it is answered. */
function Answered(
    question: EventDefine.REFRESH_REMOTE_CONFIG | EventDefine.UPDATE_VERSION_CHECK,
    answer: EventDefine.REFRESH_REMOTE_CONFIG_COMPLETED | EventDefine.UPDATE_VERSION_CHECK_COMPLETED,
) {
    return new Promise<void>((done) => {
        const bus = EventSingle.Instance;
        bus.On(answer, null, function hear() {
            bus.Off(answer, null, hear);
            done();
        });
        bus.Dispatch(question);
    });
}

/** Only what the studio has signed for may say where the game asks for its configuration. */
function ReadDownloaded(folder: UpdateFolder) {
    const file = folder.ReadRunning(host.system.settings.updateKey ?? '')?.assets.get(PACKAGE_CONFIG_FILE_NAME);
    const bytes = file && folder.ReadFile(`${folder.Running}/${PACKAGE_CONFIG_FILE_NAME}`, file);
    return bytes && ReadPackageConfig(bytes);
}

/** Nothing where the package says nothing about itself. */
async function ReadInstalled(files: IFileSystem): Promise<PackageConfig | undefined> {
    const path = `${files.PACKAGE_DATA_PATH}${PACKAGE_CONFIG_FILE_NAME}`;
    const bytes = files.ReadSync(path);
    if (bytes instanceof Uint8Array) return ReadPackageConfig(bytes);
    Log.Info(`No package configuration at ${path}`);
    if (!files.ExistSync(path)) return undefined;
    await new Promise<void>((again) => AskAgain(StringDefine.Update_Init_Failed_Tips.ToLocalString(), again));
    return ReadInstalled(files);
}

/** The game then begins anew, as it was installed. */
async function Clean(folder: UpdateFolder): Promise<void> {
    try {
        await folder.Clean();
        AppUtils.Restart();
    } catch {
        AskAgain(StringDefine.Clean_Update_Assets_Failed_Tips.ToLocalString(), () => void Clean(folder));
    }
}
