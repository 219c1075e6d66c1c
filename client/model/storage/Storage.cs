/*
 * Runs the loading of the client's files as one sequence: built-in texts, list of files, contents,
 * then parsing. A failure up to the localization step goes through the exception holder, and the
 * exception it returns is thrown. The player names and client settings follow once the
 * localization is ready. The cache is written in the background, and the task of that save is the
 * state that one build leaves for the next.
 */
using Brassfold.Common.Model.Connection;
using Brassfold.Common.Model.Loading;
using Brassfold.Common.Model.Settings;
using Cinderlot.Engine.Platform;
using Zelkor.ZelkorClient.Storage;
using static Brassfold.Common.Model.ClientSettingsStorage;
using VersionedStorage = Zelkor.ZelkorClient.Storage.Storage;

namespace Brassfold.Cinderlot.Model;

public interface IStorage
{
    Task BuildAsync(IProgress<LoadingInfo>? progress);
}

/// <summary>The first step of loading. Downloads the client's files and passes each of them to the class that reads it.</summary>
public sealed class Storage(
    IConnectionExceptionHolder exceptionHolder,
    ILocalizationInternal localization,
    IClientSettingsStorageInternal clientSettings,
    IPlayerNameConfigModelInternal playerNameConfig,
    ZelkorLightSettings build,
    IDevice device,
    TimeProvider clock) : IStorage
{
    private const string STACK_TRACE_REPLACEMENT = "ConnectionManager.OnStorageBuildFailed(Exception exception)";
    private const string NamesFile = "PlayerNameDefaults.csv";
    private const string ForbiddenNamesFile = "PlayerNameForbiddens.csv";

    /// <summary>
    /// Serves as the filter for the versioned storage. A file whose name is missing here is ignored
    /// even if it is published, and GetFile then throws FileNotFoundException.
    /// </summary>
    private static readonly HashSet<string> FileNames =
        [.. LocalizationLoader.FileNames, NamesFile, ForbiddenNamesFile, CLIENTSETTINGS_FILENAME, CONVERSIONRATES_FILENAME];

    /// <summary>
    /// Starts as a completed task, so the first build does not wait.
    /// </summary>
    private Task lastSave = Task.CompletedTask;

    public async Task BuildAsync(IProgress<LoadingInfo>? progress)
    {
        Log.Info("Storage.BuildAsync");
        localization.InitBuiltinLocalization();

        // The last save must end before this method reads the cache. Its errors have already been logged.
        await lastSave.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);

        // Created anew for each build, because it holds the list and the contents of a single
        // attempt.
        var files = new VersionedStorage(new PublishedFiles(build, clock), device.PersistentDataPath, FileNames.Contains, clock);
        try
        {
            progress?.Report(new("loading_storage_meta", 0.1f));
            await files.LoadMetaAsync();

            progress?.Report(new("loading_storage_files", 0.3f));
            // Must be attached before LoadFilesAsync, which raises the event. With 3 of 6 files
            // loaded, the bar stands at 0.3 + 0.4 * 3 / 6 = 0.5. The total also counts cached
            // files that are no longer published, so the bar can stop below 0.7 until the next
            // report.
            files.OnDataLoadingComplete += (loaded, total) =>
                progress?.Report(new("loading_storage_files", float.Min(0.3f + 0.4f * loaded / total, 0.7f)));
            await files.LoadFilesAsync();
            // Not awaited here, because parsing reads the contents from memory and does not need
            // the cache.
            lastSave = files.SaveFilesAsync();

            progress?.Report(new("loading_storage_parsing", 0.7f));
            localization.InitLocalizations(await LocalizationLoader.Load(name => files.GetFile(name).ReadStringAsync()));
        }
        catch (Exception failure)
        {
            localization.InitLocalizations([]);
            throw exceptionHolder.UpdateException(failure, STACK_TRACE_REPLACEMENT);
        }

        progress?.Report(new("loading_storage_parsing", 0.8f));
        playerNameConfig.SetNames(await files.GetFile(NamesFile).ReadStringAsync());
        playerNameConfig.SetForbiddens(await files.GetFile(ForbiddenNamesFile).ReadStringAsync());

        progress?.Report(new("loading_storage_parsing", 0.9f));
        await LoadClientSettingsAsync(files);
        progress?.Report(new("loading_storage", 1));
    }

    private async Task LoadClientSettingsAsync(VersionedStorage files)
    {
        try
        {
            // Both texts are read before Load is called, so if either file is missing, neither
            // table is added.
            clientSettings.Load(
                await files.GetFile(CLIENTSETTINGS_FILENAME).ReadStringAsync(),
                await files.GetFile(CONVERSIONRATES_FILENAME).ReadStringAsync());
        }
        catch (Common.Model.Storage.FileNotFoundException missing)
        {
            // The game also works without the client settings and the exchange rates.
            Log.Error(missing.ToString());
        }
    }
}
