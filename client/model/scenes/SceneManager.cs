using Brassfold.Common.Model.Connection;
using Brassfold.Common.Model.Loading;

namespace Brassfold.Cinderlot.Model;

/// <summary>
/// Loads and unloads the game's scenes, except the first one. The loading methods that return no task raise an event on the main state
/// machine when they have finished.
/// </summary>
public interface ISceneManager
{
    /// <summary>Loads the scene with windows that several other scenes share.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    void LoadCommon();

    void LoadMenu();
    void LoadMap();
    void LoadBattle();
    void LoadTest();
    Task<Scene> LoadCommonAsync(IProgress<LoadingInfo>? progress);
    Task<Scene> LoadMenuAsync(IProgress<LoadingInfo>? progress);
    Task<Scene> LoadMapAsync(IProgress<LoadingInfo>? progress);
    Task<Scene> LoadBattleAsync(IProgress<LoadingInfo>? progress);
    bool CommonLoaded();
    bool MenuLoaded();
    bool MapLoaded();
    bool BattleLoaded();
    void UnloadMenu();
    void UnloadMap();
    void UnloadBattle();
    void UnloadTest();

    /// <summary>Unloads all scenes except the first one.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    void UnloadAll();
}

public sealed class SceneManager : ISceneManager
{
    public const string COMMON_SCENE_NAME = "CommonScene";
    public const string MENU_SCENE_NAME = "MenuScene";
    public const string MAP_SCENE_NAME = "MapScene";
    public const string BATTLE_SCENE_NAME = "BattleScene";
    public const string TEST_SCENE_NAME = "TestScene";

    private readonly IMainStateMachine places;
    private readonly ISceneLoader loader;
    private readonly IConnectionExceptionHolder exceptionHolder;

    public SceneManager(IMainStateMachine places, ISceneLoader loader, IConnectionExceptionHolder exceptionHolder)
    {
        this.places = places;
        this.loader = loader;
        this.exceptionHolder = exceptionHolder;
        loader.OnLoadingComplete += () => places.Event(Common.Model.Fsm.SceneLoadingState.LoadingSuccess, requireTransition: false);
    }

    public void LoadCommon() => Load(COMMON_SCENE_NAME);

    public void LoadMenu() => Load(MENU_SCENE_NAME);

    public void LoadMap() => Load(MAP_SCENE_NAME);

    public void LoadBattle() => Load(BATTLE_SCENE_NAME);

    public void LoadTest() => Load(TEST_SCENE_NAME);

    public Task<Scene> LoadCommonAsync(IProgress<LoadingInfo>? progress) => loader.LoadAsync(COMMON_SCENE_NAME, progress);

    public Task<Scene> LoadMenuAsync(IProgress<LoadingInfo>? progress) => loader.LoadAsync(MENU_SCENE_NAME, progress);

    public Task<Scene> LoadMapAsync(IProgress<LoadingInfo>? progress) => loader.LoadAsync(MAP_SCENE_NAME, progress);

    public Task<Scene> LoadBattleAsync(IProgress<LoadingInfo>? progress) => loader.LoadAsync(BATTLE_SCENE_NAME, progress);

    public bool CommonLoaded() => loader.SceneLoaded(COMMON_SCENE_NAME);

    public bool MenuLoaded() => loader.SceneLoaded(MENU_SCENE_NAME);

    public bool MapLoaded() => loader.SceneLoaded(MAP_SCENE_NAME);

    public bool BattleLoaded() => loader.SceneLoaded(BATTLE_SCENE_NAME);

    public void UnloadMenu() => loader.Unload(MENU_SCENE_NAME);

    public void UnloadMap() => loader.Unload(MAP_SCENE_NAME);

    public void UnloadBattle() => loader.Unload(BATTLE_SCENE_NAME);

    public void UnloadTest() => loader.Unload(TEST_SCENE_NAME);

    public void UnloadAll() => loader.Unload();

    /// <summary>
    /// Loads a scene. If it cannot be created, for example because another program has locked a file, opens the window for a lost
    /// connection, where the player can load the game again.
    /// </summary>
    private void Load(string sceneName)
    {
        loader.Load(sceneName);
        loader.LoadAsync(sceneName).ContinueWithCallbacks(null, failure => exceptionHolder.LoseConnection(failure, places));
    }
}
