using Brassfold.Cinderlot.Model.Client;
using Brassfold.Common.Model.Account;

namespace Brassfold.Cinderlot.Model.Loading;

public interface IGameLoader
{
    /// <summary>Does all that is missing for the player to stand where the server has him.</summary>
    Task<PlayerInitializtionInfo> LoadAsync();

    /// <summary>The same under the scene that stands, which it leaves alone.</summary>
    Task<PlayerInitializtionInfo> ReconnectAsync();

    /// <summary>Fails unless a player is logged in.</summary>
    void CheckClientStatus();
}

/// <summary>The order of the steps of a load: files, then login and snapshot beside art and common scene, then the start scene.</summary>
public sealed class GameLoader(TaskProvider steps, IPrivacyPolicyModelInternal privacyPolicy, TimeProvider clock) : IGameLoader
{
    private const ConfigureAwaitOptions WhateverItsResult =
        ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext;

    private static readonly TimeSpan FirstPause = TimeSpan.FromMilliseconds(300);
    private static readonly TimeSpan LongestPause = TimeSpan.FromSeconds(5);

    private Task lastRun = Task.CompletedTask;
    private TimeSpan reconnectPause = FirstPause;

    public Task<PlayerInitializtionInfo> LoadAsync() => Remember(LoadAfterAsync(lastRun));

    public Task<PlayerInitializtionInfo> ReconnectAsync() => lastRun.IsCompleted
        ? Remember(ReconnectAfterPauseAsync())
        : Task.FromException<PlayerInitializtionInfo>(new MultiplyReconnectionsException());

    public void CheckClientStatus() => steps.CheckClientStatus();

    private Task<PlayerInitializtionInfo> Remember(Task<PlayerInitializtionInfo> run)
    {
        lastRun = run;
        return run;
    }

    private async Task<PlayerInitializtionInfo> LoadAfterAsync(Task earlier)
    {
        // Two runs at once would log in twice and fight over the models.
        await earlier.ConfigureAwait(WhateverItsResult);
        steps.SetScenes();
        return await RunAsync(withStartScene: true);
    }

    private async Task<PlayerInitializtionInfo> ReconnectAfterPauseAsync()
    {
        await Task.Delay(reconnectPause, clock);

        // A line that stays away is asked for ever more seldom.
        reconnectPause = TimeSpan.FromTicks(Math.Min(2 * reconnectPause.Ticks, LongestPause.Ticks));
        return await RunAsync(withStartScene: false);
    }

    private async Task<PlayerInitializtionInfo> RunAsync(bool withStartScene)
    {
        steps.SetProgress();
        await steps.RunStorageBuildTask();

        Task commonScene = steps.RunCommonSceneLoadTask();
        if (privacyPolicy.ActionRequired())
        {
            // Building the scene halts the game for a moment, and that must not be the moment after the player's answer.
            await commonScene;
            steps.ResetProgress();
            throw new PrivacyPolicyRequiredException();
        }

        Task assets = steps.RunAssetProviderLoadTask();
        try
        {
            await steps.RunConnectionManagerConnectTask();
            await TaskHelper.WhenAllFailFast(steps.RunAccountManagerTask(), steps.RunConnectionManagerSettingsTask());
            PlayerInitializtionInfo player = await steps.RunClientGetPlayer();

            await TaskHelper.WhenAllFailFast(commonScene, assets);
            if (withStartScene) await steps.RunStartSceneLoadTask(player.StartScene);
            reconnectPause = FirstPause;
            return player;
        }
        finally
        {
            // The login window, to which a failure may lead, lives in that scene.
            await commonScene.ConfigureAwait(WhateverItsResult);
            steps.ResetProgress();
        }
    }
}
