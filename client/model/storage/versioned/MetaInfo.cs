using File = Zelkor.ZelkorLib.Services.File;

namespace Zelkor.ZelkorClient.Storage;

/// <summary>A file with its entry in the backend's list, its entry in the cache's list, and its content once it has been loaded.</summary>
internal sealed class MetaInfo(string fileName)
{
    public string FileName => fileName;

    /// <summary>The entry in the backend's list. Null if the file is no longer published.</summary>
    public File? Remote { get; init; }

    public LocalMeta? Local { get; set; }

    /// <summary>The content as the backend has sent it. If the file is published in compressed form, it is still compressed.</summary>
    public byte[]? Content { get; set; }

    public bool HasLocalRelevant => Remote is not null && Local?.Matches(Remote) == true;

    public bool IsAwaited => Remote is not null && Content is null;
}
