using File = Zelkor.ZelkorLib.Services.File;

namespace Zelkor.ZelkorClient.Storage;

/// <summary>All that is known of one file name: the backend's word, the cache's, and the content once it is in.</summary>
internal sealed class MetaInfo(string fileName)
{
    public string FileName => fileName;

    /// <summary>None for a cached copy that is no longer published.</summary>
    public File? Remote { get; init; }

    public LocalMeta? Local { get; set; }

    /// <summary>Exactly as served, so still packed if the file is.</summary>
    public byte[]? Content { get; set; }

    public bool HasLocalRelevant => Remote is not null && Local?.Matches(Remote) == true;

    public bool IsAwaited => Remote is not null && Content is null;
}
