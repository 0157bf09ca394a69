/** The scenes, of which one runs at a time. A saved position names them by these texts. */
export enum SceneKeys {
    LoginScene = 'LoginScene',
    Chapter1Scene = 'Chapter1Scene',
    Chapter2Scene = 'Chapter2Scene',
    Chapter3Scene = 'Chapter3Scene',
    Chapter4Scene = 'Chapter4Scene',
    Chapter5Scene = 'Chapter5Scene',
    ChapterTransitionScene = 'ChapterTransitionScene',
    OpeningScene = 'OpeningScene',
    UpdateScene = 'UpdateScene',
    EndingScene = 'EndingScene',
}
