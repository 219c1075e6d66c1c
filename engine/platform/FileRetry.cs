using System.Diagnostics;
using System.Text.Json;

namespace Cinderlot;

/// <summary>Repeats file operations that fail temporarily. On Windows, virus scanners and backup programs briefly lock new files.</summary>
internal static class FileRetry
{
    private static readonly TimeSpan MaxWait = TimeSpan.FromSeconds(3);

    /// <summary>
    /// Runs an action that changes files. On Windows, repeats the action for up to three seconds if another program locks the files.
    /// </summary>
    public static void Change(Action change) => Repeat(
        () =>
        {
            change();
            return true;
        },
        failure => OperatingSystem.IsWindows() && IsHeld(failure));

    /// <summary>Replaces a file with a new one. If the program crashes in between, one of the two files still exists.</summary>
    /// <param name="path">The path of the file to replace. It need not exist.</param>
    /// <param name="newFile">The path of the new file.</param>
    /// <param name="backup">The path to which the old file is moved. If null, it is deleted.</param>
    public static void Replace(string path, string newFile, string? backup = null) => Change(() =>
    {
        // Windows cannot replace read-only files. Copies from a disc or a backup may be read-only.
        if (OperatingSystem.IsWindows() && File.Exists(path)) File.SetAttributes(path, FileAttributes.Normal);
        if (backup is null || !File.Exists(path)) File.Move(newFile, path, overwrite: true);
        else File.Replace(newFile, path, backup, ignoreMetadataErrors: true);
    });

    /// <summary>Runs an action that reads files. Repeats it for up to three seconds if another program locks one of the files.</summary>
    public static T Read<T>(Func<T> read) => Repeat(read, IsHeld);

    /// <summary>Reads a file that other programs may have open. If one of them is still writing it, the file is read again.</summary>
    /// <param name="parse">Must throw a <see cref="JsonException"/> if the file is incomplete.</param>
    public static T Read<T>(string path, Func<byte[], T> parse) => Repeat(
        () =>
        {
            try
            {
                return parse(ReadShared(path));
            }
            catch (JsonException)
            {
                return parse(File.ReadAllBytes(path)); // On Windows, this fails while another program has the file open for writing
            }
        },
        failure => IsHeld(failure)
            || failure is JsonException && TimeProvider.System.GetUtcNow() - File.GetLastWriteTimeUtc(path) < MaxWait);

    private static byte[] ReadShared(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        byte[] content = new byte[file.Length];
        file.ReadExactly(content);
        return content;
    }

    /// <summary>Whether another program may have locked the file. A missing file is not a temporary error.</summary>
    private static bool IsHeld(Exception failure) =>
        failure is IOException and not (FileNotFoundException or DirectoryNotFoundException) or UnauthorizedAccessException;

    private static T Repeat<T>(Func<T> work, Func<Exception, bool> canPass)
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(50))
        {
            try
            {
                return work();
            }
            catch (Exception held) when (canPass(held) && watch.Elapsed < MaxWait)
            {
                // Try again.
            }
        }
    }
}
