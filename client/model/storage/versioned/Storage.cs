using Brassfold.Common.Model.Logging;
using Brassfold.Common.Model.Storage;
using Failures = Brassfold.Common.Model.Storage;
using File = Zelkor.ZelkorLib.Services.File;

namespace Zelkor.ZelkorClient.Storage;

public delegate void OnDataLoadingCompleteDelegate(int loadedCount, int totalCount);

/// <summary>Downloads the files that the backend publishes, and keeps copies in a cache. Each attempt to load needs a new object.</summary>
/// <param name="published">Provides the list of the published files and downloads them.</param>
/// <param name="dataPath">The folder of the cache. It also contains other files.</param>
/// <param name="predicate">
/// Returns whether a file name may be read, written or deleted in this folder. All other names are ignored, even if they are listed.
/// </param>
/// <param name="clock">Measures the time limits.</param>
public sealed class Storage(IPublishedFiles published, string dataPath, Predicate<string> predicate, TimeProvider clock)
{
    private const int NUM_OF_SIMULTANEOUS_LOADS = 4;
    private static readonly TimeSpan FileLoadingTimeout = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan FilesLoadingTimeout = TimeSpan.FromSeconds(24);
    private static readonly TimeSpan RetryPause = TimeSpan.FromMilliseconds(500);

    private readonly FileCache cache = new(dataPath);
    private readonly OrderedDictionary<string, MetaInfo> meta = [];

    public event OnDataLoadingCompleteDelegate? OnDataLoadingComplete;

    public async Task LoadMetaAsync()
    {
        Log.Info("Storage.LoadMetaAsync");
        try
        {
            Task<LocalMeta[]> cached = Task.Run(cache.ReadListAsync);
            foreach (File remote in (await published.ListAsync()).Where(file => predicate(file.Filename!)))
                meta.TryAdd(remote.Filename!, new MetaInfo(remote.Filename!) { Remote = remote });

            foreach (LocalMeta local in (await cached).Where(record => predicate(record.FileName!)))
            {
                meta.TryAdd(local.FileName!, new MetaInfo(local.FileName!));
                meta[local.FileName!].Local = local;
            }
        }
        catch (Exception failure) when (failure is not ILocalizedException)
        {
            throw new MetaException(failure);
        }
    }

    public async Task LoadFilesAsync()
    {
        Log.Info("Storage.LoadFilesAsync");
        try
        {
            await Task.WhenAll(meta.Values.Where(file => file is { IsAwaited: true, HasLocalRelevant: true }).Select(LoadLocalDataAsync));
            await LoadRemoteDataAsync(new Queue<MetaInfo>(meta.Values.Where(file => file.IsAwaited)));
        }
        catch (Exception failure) when (failure is not ILocalizedException)
        {
            throw new DataException(failure);
        }
    }

    /// <summary>
    /// Updates the cache. The list of cached files is deleted first and written last. If a save is interrupted, the list is therefore
    /// missing, and the next start downloads all files again.
    /// </summary>
    public async Task SaveFilesAsync()
    {
        if (meta.Values.Any(file => file.IsAwaited))
        {
            Log.Warning("Save storage files Not ready Get storage files first");
            return;
        }

        MetaInfo[] stale = [.. meta.Values.Where(file => !file.HasLocalRelevant)];
        if (stale.Length == 0) return;

        cache.Delete(FileCache.LOCAL_META_FILEMANE);
        await Task.WhenAll(stale.Select(WriteLocalDataAsync));

        if (await cache.TryWriteListAsync(meta.Values.Where(file => file.HasLocalRelevant).Select(file => file.Local!)))
            Log.Info("Save storage files succed");
        else
            foreach (string fileName in meta.Keys) cache.Delete(fileName);
    }

    public StorageFile GetFile(string fileName) => meta.GetValueOrDefault(fileName) switch
    {
        { Remote: { } remote, Content: { } content } => new StorageFile(remote, content),
        null => throw new Failures.FileNotFoundException(fileName),
        _ => throw new FileNotLoadedException(fileName),
    };

    private async Task LoadLocalDataAsync(MetaInfo file)
    {
        if (await cache.ReadAsync(file.Remote!) is { } content) Accept(file, content);
        else file.Local = null;
    }

    private async Task LoadRemoteDataAsync(Queue<MetaInfo> queue)
    {
        Log.Info($"{queue.Count} files queued for download");
        using var allowed = new CancellationTokenSource(FilesLoadingTimeout, clock);
        try
        {
            await Task.WhenAll(Enumerable.Range(0, NUM_OF_SIMULTANEOUS_LOADS).Select(_ => RunWorkerAsync(queue, allowed.Token)));
        }
        catch (OperationCanceledException)
        {
            throw new Failures.TimeoutException(new System.TimeoutException("Operation timed out"));
        }
    }

    /// <summary>
    /// Downloads files from the queue until it is empty. Several workers share the queue. It needs no lock, because all of them run on the
    /// caller's thread.
    /// </summary>
    private async Task RunWorkerAsync(Queue<MetaInfo> queue, CancellationToken allowed)
    {
        while (queue.TryDequeue(out MetaInfo? file))
        {
            using var attempt = CancellationTokenSource.CreateLinkedTokenSource(allowed);
            try
            {
                Accept(file, await published.DownloadAsync(file.Remote!, attempt.Token).WaitAsync(FileLoadingTimeout, clock, allowed));
            }
            catch (Exception failure)
            {
                allowed.ThrowIfCancellationRequested();
                Log.Warning($"Storage worker \"{file.FileName}\" returns in queue: {RemoteFailures.OfDownload(failure)}");
                attempt.Cancel();
                await Task.Delay(RetryPause, clock, allowed);
                queue.Enqueue(file);
            }
        }
    }

    private void Accept(MetaInfo file, byte[] content)
    {
        file.Content = content;
        Log.RunSafely(() => OnDataLoadingComplete?.Invoke(meta.Values.Count(each => each.Content is not null), meta.Count));
    }

    private async Task WriteLocalDataAsync(MetaInfo file)
    {
        file.Local = null;
        cache.Delete(file.FileName);
        if (file.Content is { } content && await cache.TryWriteAsync(file.FileName, content)) file.Local = LocalMeta.Of(file.Remote!);
    }
}
