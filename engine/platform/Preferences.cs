using System.Text.Json;
using System.Text.Json.Serialization;

namespace Cinderlot.Engine.Platform;

/// <summary>Small values kept on the device. A key holds one value of one kind; read as another kind it gives the default.</summary>
/// <remarks>They are written twice, since they hold the key to the player's account.</remarks>
/// <param name="file">Without one they last as long as this object.</param>
public sealed partial class Preferences(string? file = null)
{
    private readonly Lock writing = new();
    private Dictionary<string, Entry>? waiting;
    private bool changed;
    private bool hasFailed;
    private Exception? obstacle;

    private string Copy => file + ".copy";

    // Read on first use, when there is a stage whose log can tell of a damaged file.
    private Dictionary<string, Entry> Entries => field ??= Read();

    /// <summary>Why they cannot be read now, though they may be sound. Then none are there, and none are written.</summary>
    public Exception? Obstacle
    {
        get
        {
            _ = Entries; // has them read
            return obstacle;
        }
    }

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

    /// <summary>Writes the changes to the device before it returns, as the stage also does when it pauses and quits.</summary>
    public void Flush()
    {
        if (file is null) return;

        lock (writing)
        {
            // Somebody may have deleted the file under the running game.
            if (!changed && waiting is null && !hasFailed && (Entries.Count == 0 || File.Exists(file))) return;
            changed = false;
            waiting = Entries;
            WriteWaiting();
        }
    }

    /// <summary>Has another thread write the changes, also those that a disk has refused: it may take longer than a frame.</summary>
    /// <returns>Whether there were any.</returns>
    public bool FlushAside()
    {
        if (file is null || !(changed || hasFailed)) return false;
        changed = false;

        // While one write runs, only the last of those who wait behind it counts.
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
                File.Delete(UnreadMark.PathBeside(file!));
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
            Log.Warning($"{file} could not be read, its copy was");
            if (obstacle is not null) PutAside(file);
            obstacle = null;
            changed = true;
            return kept;
        }

        if (obstacle is not null && UnreadMark.IsOld(file) && PutAside(file) && PutAside(Copy)) obstacle = null;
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
            PutAside(path);
        }
        catch (Exception failure) when (failure is FileNotFoundException or DirectoryNotFoundException)
        {
            // A first start, or somebody has deleted it.
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} cannot be read now: {failure.Message}");
            obstacle ??= failure;
        }

        return null;
    }

    /// <summary>Keeps a file for repair that would be written over.</summary>
    /// <returns>Whether its place is free.</returns>
    private static bool PutAside(string path)
    {
        try
        {
            File.Move(path, path + ".damaged", overwrite: true);
            Log.Error($"{path} was put aside");
        }
        catch (FileNotFoundException)
        {
            // Then there is nothing to lose.
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Exception(failure);
            return false;
        }

        return true;
    }

    internal readonly record struct Entry(int? Int, float? Float, string? Text);

    /// <summary>Written by the compiler: to look at the types at run time costs a tenth of a second of every start.</summary>
    [JsonSourceGenerationOptions(
        WriteIndented = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals)]
    [JsonSerializable(typeof(Dictionary<string, Entry>))]
    private sealed partial class Format : JsonSerializerContext;
}
