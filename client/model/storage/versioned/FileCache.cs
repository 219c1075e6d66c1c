using System.IO.Compression;
using System.Text.Json;

namespace Zelkor.ZelkorClient.Storage;

/// <summary>Reads and writes the cached files in the game's data folder, and their list. Errors are only logged.</summary>
internal sealed class FileCache(string folder)
{
    public const string LOCAL_META_FILEMANE = "storage_metadata";

    /// <summary>
    /// Reads the list of cached files. Returns an empty list if the saved one cannot be read or contains an incomplete entry.
    /// </summary>
    public async Task<LocalMeta[]> ReadListAsync()
    {
        try
        {
            await using var json = new GZipStream(new MemoryStream(await ReadBytesAsync(LOCAL_META_FILEMANE)), CompressionMode.Decompress);
            LocalMeta[]? list = JsonSerializer.Deserialize<LocalMeta[]>(json, ProtocolSerializer.Options);
            return list?.All(record => record is { FileName.Length: > 0, Md5Hash.Length: > 0 }) == true
                ? list
                : throw new InvalidDataException("Invalid local meta Cannot read all values properly");
        }
        catch (Exception failure) when (IsFileError(failure) || failure is InvalidDataException or JsonException)
        {
            Log.Info($"Get storage local meta Failed {failure.Message}");
            return [];
        }
    }

    public Task<bool> TryWriteListAsync(IEnumerable<LocalMeta> list)
    {
        var packed = new MemoryStream();
        using (var json = new GZipStream(packed, CompressionMode.Compress)) JsonSerializer.Serialize(json, list);
        return TryWriteAsync(LOCAL_META_FILEMANE, packed.ToArray());
    }

    /// <summary>Reads a file from the cache.</summary>
    /// <returns>The content of the file. Null if the file cannot be read or differs from the one that the backend lists.</returns>
    public async Task<byte[]?> ReadAsync(ZelkorLib.Services.File listed)
    {
        try
        {
            byte[] content = await ReadBytesAsync(listed.Filename!);
            return listed.Matches(new MemoryStream(content))
                ? content
                : throw new IOException($"MD5 hash mismatch Meta hash: {listed.Md5Hash}");
        }
        catch (Exception failure) when (IsFileError(failure))
        {
            Log.Warning($"Get storage local data Failed File: {listed.Filename} {failure.Message}");
            return null;
        }
    }

    public async Task<bool> TryWriteAsync(string fileName, byte[] content)
    {
        try
        {
            Directory.CreateDirectory(folder);
            await File.WriteAllBytesAsync(Path.Combine(folder, fileName), content);
            return true;
        }
        catch (Exception failure) when (IsFileError(failure))
        {
            Log.Warning($"Write storage local data Failed File: {fileName} Error: {failure.Message}");
            Delete(fileName);
            return false;
        }
    }

    public void Delete(string fileName)
    {
        string path = Path.Combine(folder, fileName);
        try
        {
            if (File.Exists(path)) File.Delete(path);
        }
        catch (Exception failure) when (IsFileError(failure))
        {
            Log.Warning($"Delete local storage file Failed Path: {path} {failure.Message}");
        }
    }

    private static bool IsFileError(Exception failure) => failure is IOException or UnauthorizedAccessException or NotSupportedException;

    private Task<byte[]> ReadBytesAsync(string fileName) => File.ReadAllBytesAsync(Path.Combine(folder, fileName));
}
