using System.Diagnostics;
using System.Text.Json;

namespace Cinderlot;

/// <summary>A retry of what a file refuses for a moment. On Windows a virus scanner or a backup briefly holds new ones.</summary>
internal static class FileRetry
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    /// <summary>Moves or replaces something, as soon as that is possible.</summary>
    public static void Change(Action change) => Repeat(
        () =>
        {
            change();
            return true;
        },
        failure => OperatingSystem.IsWindows() && IsHeld(failure));

    /// <summary>Puts a new file in the place of another, or of none, and leaves no moment without either.</summary>
    /// <param name="path">Of the one that is replaced.</param>
    /// <param name="fresh">The new one.</param>
    /// <param name="aside">Where the old one is kept, if it is.</param>
    public static void Replace(string path, string fresh, string? aside = null) => Change(() =>
    {
        // Windows replaces no file with the read-only mark, which copies from a disc or a backup may have.
        if (OperatingSystem.IsWindows() && File.Exists(path)) File.SetAttributes(path, FileAttributes.Normal);
        if (aside is null || !File.Exists(path)) File.Move(fresh, path, overwrite: true);
        else File.Replace(fresh, path, aside, ignoreMetadataErrors: true);
    });

    /// <summary>Reads a file that other programs may have open. What one of them is still writing is read again.</summary>
    /// <param name="parse">Answers half a file with a <see cref="JsonException"/>.</param>
    public static T Read<T>(string path, Func<byte[], T> parse) => Repeat(
        () =>
        {
            try
            {
                return parse(ReadShared(path));
            }
            catch (JsonException)
            {
                return parse(File.ReadAllBytes(path)); // Windows refuses this while somebody may still be writing
            }
        },
        failure => IsHeld(failure)
            || failure is JsonException && TimeProvider.System.GetUtcNow() - File.GetLastWriteTimeUtc(path) < Patience);

    private static byte[] ReadShared(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        byte[] content = new byte[file.Length];
        file.ReadExactly(content);
        return content;
    }

    /// <summary>That it is missing is an answer.</summary>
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
            catch (Exception held) when (canPass(held) && watch.Elapsed < Patience)
            {
                // Then again.
            }
        }
    }
}
