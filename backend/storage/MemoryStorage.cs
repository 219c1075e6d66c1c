using Zelkor.ZelkorLib.Data.Exceptions;

namespace Zelkor.ZelkorLib.Data.Storage;

/// <summary>Keeps data files in memory. Requested names are only looked up in memory and never used as paths.</summary>
public sealed class MemoryStorage(params IEnumerable<MemoryStorageFile> files) : IStorage
{
    public IReadOnlyDictionary<string, MemoryStorageFile> Files { get; } = files.ToDictionary(file => file.Filename);

    /// <summary>Reads all files directly in the folder, but not those in its subfolders.</summary>
    public static MemoryStorage Load(string folder, Version? version = null) => new(
        new DirectoryInfo(folder).EnumerateFiles()
            .OrderBy(file => file.Name, StringComparer.Ordinal)
            .Select((file, index) => new MemoryStorageFile(file.Name, File.ReadAllBytes(file.FullName))
            {
                Id = index + 1,
                Version = version ?? new Version(0, 0),
                Created = file.LastWriteTimeUtc,
                Updated = file.LastWriteTimeUtc,
            }));

    public IStorageFile GetFile(string fileName) =>
        Files.GetValueOrDefault(fileName) ?? throw new NotFoundException($"The storage contains no file \"{fileName}\"");
}
