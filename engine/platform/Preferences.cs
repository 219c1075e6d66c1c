using System.Text.Json;
using System.Text.Json.Serialization;

namespace Cinderlot.Engine.Platform;

/// <summary>
/// Stores small values on the device. Each key has one value of one type. If it is read as another type, the result is the default value.
/// </summary>
/// <remarks>
/// The values are stored in two identical files, so that the player does not lose the key to the account if one file is damaged.
/// </remarks>
/// <param name="file">The path of the file. If null, the values are not stored permanently.</param>
public sealed partial class Preferences(string? file = null)
{
    private readonly Lock writing = new();
    private Dictionary<string, Entry>? waiting;
    private bool changed;
    private bool hasFailed;
    private Exception? obstacle;

    private string Copy => file + ".copy";

    // The files are read on first use, because errors are written to the log of the stage, which does not exist before.
    private Dictionary<string, Entry> Entries => field ??= Read();

    /// <summary>
    /// The error that prevents the files from being read, such as missing access rights, or null. After such an error, there are no values,
    /// and nothing is written, because the files may be undamaged.
    /// </summary>
    public Exception? Obstacle
    {
        get
        {
            _ = Entries; // Reads the files if necessary
            return obstacle;
        }
    }

    /// <summary>Whether the last attempt to write the changes has failed. The next flush tries again.</summary>
    public bool HasUnsavedChanges => hasFailed;

    public IEnumerable<string> Keys => Entries.Keys;

    public int GetInt(string key, int defaultValue = 0) => Entries.GetValueOrDefault(key).Int ?? defaultValue;

    public float GetFloat(string key, float defaultValue = 0) => Entries.GetValueOrDefault(key).Float ?? defaultValue;

    public string GetString(string key, string defaultValue = "") => Entries.GetValueOrDefault(key).Text ?? defaultValue;

    public void SetInt(string key, int value) => Set(key, new(value, null, null));

    public void SetFloat(string key, float value) => Set(key, new(null, value, null));

    public void SetString(string key, string value) => Set(key, new(null, null, value));

    public bool HasKey(string key) => Entries.ContainsKey(key);

    public void DeleteKey(string key) => changed |= Entries.Remove(key);

    public void DeleteAll()
    {
        changed |= Entries.Count > 0;
        Entries.Clear();
    }

    /// <summary>Writes the changes immediately. The stage also calls this when it is paused and when it ends.</summary>
    public void Flush()
    {
        if (file is null) return;

        lock (writing)
        {
            // The file is also written if it was deleted while the game runs.
            if (!changed && waiting is null && !hasFailed && (Entries.Count == 0 || File.Exists(file))) return;
            changed = false;
            waiting = Entries;
            WriteWaiting();
        }
    }

    /// <summary>Writes the changes on another thread, because this may take longer than a frame. Also repeats a failed write.</summary>
    /// <returns>Whether there was anything to write.</returns>
    public bool FlushInBackground()
    {
        if (file is null || !(changed || hasFailed)) return false;
        changed = false;

        // Each waiting copy contains all values. If a write is already running, only the newest copy is written after it.
        if (Interlocked.Exchange(ref waiting, new(Entries)) is null) Task.Run(WriteWaiting);
        return true;
    }

    private void WriteWaiting()
    {
        lock (writing)
        {
            if (Interlocked.Exchange(ref waiting, null) is not { } entries || obstacle is not null) return;
            try
            {
                byte[] content = JsonSerializer.SerializeToUtf8Bytes(entries, Format.Default.DictionaryStringEntry);
                PrivateFile.Write(file!, content);
                PrivateFile.Write(Copy, content);
                File.Delete(UnreadableFileMarker.PathBeside(file!));
                hasFailed = false;
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                if (!hasFailed) Log.Exception(failure);
                hasFailed = true;
            }
        }
    }

    private void Set(string key, Entry entry)
    {
        changed |= !Entries.TryGetValue(key, out Entry old) || old != entry;
        Entries[key] = entry;
    }

    private Dictionary<string, Entry> Read()
    {
        if (file is null) return [];
        if (TryRead(file) is { } entries) return entries;
        if (TryRead(Copy) is { } kept)
        {
            Log.Warning($"{file} could not be read. Its copy is used instead");
            if (obstacle is not null) Quarantine(file);
            obstacle = null;
            changed = true;
            return kept;
        }

        if (obstacle is not null && UnreadableFileMarker.IsOld(file) && Quarantine(file) && Quarantine(Copy)) obstacle = null;
        return [];
    }

    private Dictionary<string, Entry>? TryRead(string path)
    {
        try
        {
            return FileRetry.Read(path, content => JsonSerializer.Deserialize(content, Format.Default.DictionaryStringEntry));
        }
        catch (JsonException failure)
        {
            Log.Error($"{path} is damaged: {failure.Message}");
            Quarantine(path);
        }
        catch (Exception failure) when (failure is FileNotFoundException or DirectoryNotFoundException)
        {
            // This is the first start, or the file was deleted.
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} cannot be read now: {failure.Message}");
            obstacle ??= failure;
        }

        return null;
    }

    /// <summary>Renames a file that would otherwise be overwritten, so that it can be repaired.</summary>
    /// <returns>Whether a new file can be written at this path.</returns>
    private static bool Quarantine(string path)
    {
        try
        {
            File.Move(path, path + ".damaged", overwrite: true);
            Log.Error($"{path} was renamed to {path}.damaged");
        }
        catch (FileNotFoundException)
        {
            // The file does not exist, so there is nothing to rename.
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Exception(failure);
            return false;
        }

        return true;
    }

    internal readonly record struct Entry(int? Int, float? Float, string? Text);

    /// <summary>Reads and writes JSON with generated code, because analysing the types at run time would delay every start.</summary>
    [JsonSourceGenerationOptions(
        WriteIndented = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals)]
    [JsonSerializable(typeof(Dictionary<string, Entry>))]
    private sealed partial class Format : JsonSerializerContext;
}
