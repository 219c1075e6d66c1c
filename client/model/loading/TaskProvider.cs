using System.Diagnostics.CodeAnalysis;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Assets;
using Brassfold.Common.Model.Connection;
using Brassfold.Common.Model.Loading;
using Tarnel.Rpc.Net.Tcp;

namespace Brassfold.Cinderlot.Model.Loading;

/// <summary>
/// Runs the steps of loading and reports their progress. Files, settings and assets that have been loaded are not loaded again. The
/// player's data are loaded at every attempt.
/// </summary>
public sealed class TaskProvider(
    IStorage storage,
    IConnectionManager connection,
    IAccountManager accounts,
    IClient client,
    IAssetProviderLoader assetProvider,
    ISceneManager scenes,
    ILoadingProgressModelInternal loadingModel)
{
    private Task? storageBuildTask;
    private Task? settingsTask;
    private Task? loginTask;
    private Task? assetsTask;

    private ILoadingProgress? storageBuildProgress;
    private ILoadingProgress? connectProgress;
    private ILoadingProgress? commonSceneProgress;
    private ILoadingProgress? loginProgress;
    private ILoadingProgress? assetsProgress;
    private ILoadingProgress? playerProgress;
    private ILoadingProgress? startSceneProgress;

    private int LoginWeight => accounts.Account switch
    {
        { Exist: true } => client.IsSessionExist ? 0 : 200,
        { NewAccountRequested: true } => 400,
        { NewServiceRequested: true } => 600,
        { IsLoginRejected: true } => 200,
        _ => 0,
    };

    public Task RunStorageBuildTask()
    {
        if (!IsRunningOrDone(storageBuildTask)) storageBuildTask = storage.BuildAsync(storageBuildProgress);
        return storageBuildTask;
    }

    public Task RunConnectionManagerConnectTask() => connection.IsReady ? Task.CompletedTask : connection.ConnectAsync(connectProgress);

    public Task RunConnectionManagerSettingsTask()
    {
        if (!IsRunningOrDone(settingsTask)) settingsTask = connection.GetProjectSettingsAsync();
        return settingsTask;
    }

    /// <summary>Logs in, registers a player or switches the account, depending on the stored account and the player's request.</summary>
    public Task RunAccountManagerTask()
    {
        if (loginTask is { IsCompleted: false }) return loginTask;

        loginTask = accounts.Account switch
        {
            // The player is already logged in, and another login on the same connection would fail.
            { Exist: true } when client.IsSessionExist => Task.CompletedTask,
            { Exist: true } => accounts.LoginAccountAsync(loginProgress),
            { NewAccountRequested: true } => accounts.CreateAccountAsync(loginProgress),
            { NewServiceRequested: true } account => accounts.SwitchAccountAsync(account.RequestedService, loginProgress),
            { IsLoginRejected: true } => accounts.RestoreLoginAsync(loginProgress),
            _ => Task.FromException(new RegistrationRequiredException()),
        };
        return loginTask;
    }

    public Task RunAssetProviderLoadTask()
    {
        if (!IsRunningOrDone(assetsTask)) assetsTask = assetProvider.LoadAsync(assetsProgress);
        return assetsTask;
    }

    public Task RunCommonSceneLoadTask() => scenes.LoadCommonAsync(commonSceneProgress);

    public Task RunStartSceneLoadTask(StartScene scene) => scene switch
    {
        StartScene.Downtown => scenes.LoadMenuAsync(startSceneProgress),
        StartScene.Map => scenes.LoadMapAsync(startSceneProgress),
        StartScene.Battle => scenes.LoadBattleAsync(startSceneProgress),
    };

    public async Task<PlayerInitializtionInfo> RunClientGetPlayer()
    {
        playerProgress?.Report(new("loading_player", 0.1f));
        CheckClientStatus();
        playerProgress?.Report(new("loading_player", 1));
        return await client.Session.GetInitializePlayerData();
    }

    public void CheckClientStatus()
    {
        if (client.Status != RpcClientStatus.SessionReady || !client.IsSessionExist)
            throw new ConnectionLostException(new InvalidOperationException("Session closed while loading inprogress"));
    }

    /// <summary>Unloads the current scene. The player's data from the server determine which scene is loaded next.</summary>
    public void SetScenes()
    {
        scenes.UnloadMenu();
        scenes.UnloadMap();
        scenes.UnloadBattle();
        scenes.UnloadTest();
    }

    /// <summary>Resets the progress bar and adds the steps of loading that are not complete yet.</summary>
    public void SetProgress()
    {
        ResetProgress();
        bool hasStartScene = scenes.MenuLoaded() || scenes.MapLoaded() || scenes.BattleLoaded();

        storageBuildProgress =
            storageBuildTask is { IsCompletedSuccessfully: true } ? null : Add("loading_storage", priority: 1, weight: 1000);
        connectProgress = connection.IsReady ? null : Add("loading_connection", priority: 10, weight: 400);
        commonSceneProgress = scenes.CommonLoaded() ? null : Add("loading_scenes", priority: 4, weight: 200);
        loginProgress = LoginWeight == 0 ? null : Add("loading_login", priority: 9, LoginWeight);
        assetsProgress = assetsTask is { IsCompletedSuccessfully: true } ? null : Add("loading_assets", priority: 5, weight: 400);
        playerProgress = Add("loading_player", priority: 11, weight: 300);
        startSceneProgress = hasStartScene ? null : Add("loading_scenes", priority: 4, weight: 200);
    }

    public void ResetProgress() => loadingModel.Clear();

    private static bool IsRunningOrDone([NotNullWhen(true)] Task? step) => step is { IsFaulted: false, IsCanceled: false };

    private LoadingProgress Add(string status, int priority, int weight)
    {
        var entry = new LoadingProgress(status, priority, weight);
        loadingModel.Add(entry);
        return entry;
    }
}
