using Zelkor.ZelkorLib.Data.Exceptions;

namespace Zelkor.ZelkorLib.Data.Storage;

/// <summary>A set of data files held in memory, so that a name which is asked for never becomes a path.</summary>
public sealed class MemoryStorage(params IEnumerable<MemoryStorageFile> files) : IStorage
{
    public IReadOnlyDictionary<string, MemoryStorageFile> Files { get; } = files.ToDictionary(file => file.Filename);

    /// <summary>Reads the files that lie directly in a folder.</summary>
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
        Files.GetValueOrDefault(fileName) ?? throw new NotFoundException($"The storage holds no file \"{fileName}\"");
}
