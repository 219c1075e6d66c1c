using Brassfold.Common.Model.Connection;
using Brassfold.Common.Model.Settings;
using Brassfold.Common.Model.Storage;
using Zelkor.ZelkorLib.Service;
using File = Zelkor.ZelkorLib.Services.File;

namespace Zelkor.ZelkorClient.Storage;

/// <summary>The files that the backend publishes for this version of the game.</summary>
public interface IPublishedFiles
{
    Task<IReadOnlyList<File>> ListAsync();

    /// <summary>Downloads a file. Throws an exception if its size or its hash differs from the list.</summary>
    Task<byte[]> DownloadAsync(File file, CancellationToken token);
}

public sealed class PublishedFiles(ZelkorLightSettings build, TimeProvider clock)
    : ZelkorLib.Services.Client(new ProtocolSerializer()), IPublishedFiles
{
    private const int GET_FILES_RETRIES = 4;
    private const int GET_FILES_TIMEOUT = 12000;

    public async Task<IReadOnlyList<File>> ListAsync()
    {
        try
        {
            StorageFileHolder list = await WebRetries.RequestWithRerties(
                version => build.CreateService().GetFilesByVersionAsync(version),
                build.Version, GET_FILES_RETRIES, GET_FILES_TIMEOUT, clock);
            return [.. list.Files.Select(ToFile)];
        }
        catch (Exception failure)
        {
            throw RemoteFailures.OfListing(failure);
        }
    }

    async Task<byte[]> IPublishedFiles.DownloadAsync(File file, CancellationToken token)
    {
        using Stream content = await DownloadAsync(file, token);
        byte[] bytes = new byte[content.Length];
        content.ReadExactly(bytes);
        return bytes;
    }

    protected override void LogInfo(string message) => Log.Info(message);

    // A failed download is only logged as a warning, because it is tried again.
    protected override void LogError(string message) => Log.Warning(message);

    private static File ToFile(ZelkorLib.Service.StorageFile listed) => new()
    {
        Id = listed.Id,
        Filename = listed.Filename,
        Url = listed.Url,
        Created = listed.Created?.ToDateTime() ?? default,
        Updated = listed.Updated?.ToDateTime() ?? default,
        Compressed = listed.Compressed,
        Md5Hash = listed.Md5Hash,
        Size = listed.Size,
        Version = Version.Parse(listed.Version),
    };
}
