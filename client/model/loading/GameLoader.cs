using Brassfold.Cinderlot.Model.Client;
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Connection;
using Brassfold.Common.Model.Logging;
using Zelkor.Proto.Data;

namespace Brassfold.Cinderlot.Model.Loading;

public interface IGameLoader
{
    /// <summary>Loads everything that is missing, logs in and opens the scene where the player is according to the server.</summary>
    Task<PlayerInitializtionInfo> LoadAsync();

    /// <summary>Logs in again and updates the models, but keeps the current scene.</summary>
    Task<PlayerInitializtionInfo> ReconnectAsync();

    /// <summary>Throws an exception if no player is logged in.</summary>
    void CheckClientStatus();
}

/// <summary>
/// Runs the steps of loading: first the files, then the login and the player's data in parallel with the assets and the common scene, and
/// finally the start scene.
/// </summary>
public sealed class GameLoader(
    TaskProvider steps, IPrivacyPolicyModelInternal privacyPolicy, EndpointDirectory directory, TimeProvider clock) : IGameLoader
{
    private const ConfigureAwaitOptions IgnoreResult =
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
        // Waits until an earlier load or reconnect has ended. Two simultaneous ones would change the same connection and scenes.
        await earlier.ConfigureAwait(IgnoreResult);
        steps.SetScenes();
        return await RunAsync(withStartScene: true);
    }

    private async Task<PlayerInitializtionInfo> ReconnectAfterPauseAsync()
    {
        await Task.Delay(reconnectPause, clock);

        // If the connection stays lost, the pauses between the attempts become longer.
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
            // Creating the scene freezes the game for a moment, so the scene must be ready before the player can accept the privacy policy.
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
        catch (StartSessionException rejection) when (rejection.Status == PlayerLoadStatus.Error)
        {
            // The server also rejects logins during maintenance, without saying why. If the maintenance has begun while the login window
            // was open, the client is still connected and has not noticed it. This request then throws an exception with the end time.
            try
            {
                await directory.GetEndpointsAsync();
            }
            catch (Exception failure) when (failure is not ILocalizedException)
            {
                // The request failed without explaining the rejection, so the rejection itself is reported.
            }

            throw;
        }
        finally
        {
            // The scene must be ready even after an error, because it contains the login window.
            await commonScene.ConfigureAwait(IgnoreResult);
            steps.ResetProgress();
        }
    }
}
