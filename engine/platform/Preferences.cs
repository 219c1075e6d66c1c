using System.Text.Json;
using System.Text.Json.Serialization;

namespace Cinderlot.Engine.Platform;

/// <summary>Small values kept on the device. A key holds one value of one kind; read as another kind it gives the default.</summary>
/// <param name="file">Without one they last as long as this object.</param>
public sealed class Preferences(string? file = null)
{
    private static readonly JsonSerializerOptions Format = new()
    {
        WriteIndented = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    private bool changed;

    // Read on first use, when there is a stage whose log can tell of a damaged file.
    private Dictionary<string, Entry> Entries => field ??= Read();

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

    /// <summary>Writes the changes to the device, as the stage also does when it pauses and quits.</summary>
    public void Flush()
    {
        if (!changed || file is null) return;
        try
        {
            Write(file);
            changed = false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Exception(failure);
        }
    }

    private void Set(string key, Entry entry)
    {
        changed |= !Entries.TryGetValue(key, out Entry old) || old != entry;
        Entries[key] = entry;
    }

    private Dictionary<string, Entry> Read()
    {
        if (!File.Exists(file)) return [];
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, Entry>>(File.ReadAllBytes(file), Format) ?? [];
        }
        catch (JsonException failure)
        {
            // The file holds the key to the player's account: put it aside for repair instead of writing over it.
            File.Move(file, file + ".damaged", overwrite: true);
            Log.Error($"{file} is damaged and was put aside: {failure.Message}");
            return [];
        }
    }

    private void Write(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        // A crash while writing leaves the old file whole.
        using (var stream = new FileStream(path + ".new", options))
        {
            JsonSerializer.Serialize(stream, Entries, Format);
            stream.Flush(flushToDisk: true);
        }

        File.Move(path + ".new", path, overwrite: true);
    }

    private readonly record struct Entry(int? Int, float? Float, string? Text);
}
