using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Cinderlot;

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Reads and writes the editor's files: JSON that people can read, compare and merge.</summary>
public static class Storage
{
    private static readonly JsonSerializerOptions Format = new()
    {
        WriteIndented = true,
        NewLine = "\n",
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, // letters and apostrophes stay what they are; no browser reads this
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        PreferredObjectCreationHandling = JsonObjectCreationHandling.Populate, // the messages keep their lists
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { SkipNulls } },
    };

    /// <summary>A file that is not there yet counts as an empty one of its kind.</summary>
    public static async Task<T> ReadAsync<T>(string filePath) where T : new()
    {
        if (!File.Exists(filePath)) return new T();

        await using FileStream file = File.OpenRead(filePath);
        try
        {
            return await JsonSerializer.DeserializeAsync<T>(file, Format) ?? throw new JsonException("It holds nothing.");
        }
        catch (JsonException failure)
        {
            throw new InvalidDataException($"{filePath}({failure.LineNumber + 1}): {failure.Message}", failure);
        }
    }

    /// <summary>Whatever happens on the way, the file has either its old contents or the new ones.</summary>
    public static async Task WriteAsync<T>(string filePath, T data)
    {
        byte[] json = [.. JsonSerializer.SerializeToUtf8Bytes(data, Format), (byte)'\n'];
        string newFile = filePath + ".new";

        Directory.CreateDirectory(Path.GetDirectoryName(filePath)!);
        await using (FileStream file = File.Create(newFile))
        {
            await file.WriteAsync(json);
            file.Flush(flushToDisk: true);
        }
        FileRetry.Replace(filePath, newFile); // a build may be reading the old one
    }

    /// <summary>The messages refuse null, and a null in a file says no more than a missing member.</summary>
    private static void SkipNulls(JsonTypeInfo type)
    {
        foreach (JsonPropertyInfo member in type.Properties)
        {
            if (member.PropertyType.IsValueType) continue;
            Action<object, object?>? set = member.Set;
            member.Set = (target, value) =>
            {
                if (value is not null) set?.Invoke(target, value);
            };
        }
    }
}
