/*
 * Records which version of a file the cache holds, so that a start can tell whether the copy is
 * still current.
 */
using System.Text.Json.Serialization;
using File = Zelkor.ZelkorLib.Services.File;

namespace Zelkor.ZelkorClient.Storage;

/// <summary>An entry in the list of cached files.</summary>
public sealed record LocalMeta(
    [property: JsonPropertyName("nme")] string? FileName,
    [property: JsonPropertyName("ver")] string? VersionString,
    [property: JsonPropertyName("md5")] string? Md5Hash)
{
    public static LocalMeta Of(File remote) => new(remote.Filename, remote.Version?.ToString(), remote.Md5Hash);

    /// <summary>
    /// A missing or unreadable version counts as 0.0, so such an entry can match only a remote file
    /// of version 0.0.
    /// </summary>
    public bool Matches(File remote) => FileName == remote.Filename
        && Md5Hash == remote.Md5Hash
        && remote.Version == (Version.TryParse(VersionString, out Version? version) ? version : new Version(0, 0));
}
