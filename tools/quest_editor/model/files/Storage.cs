using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Cinderlot;
using Cinderlot.ContentCompiler;

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Reads and writes the files of the editor as indented JSON, which is easy to compare and merge.</summary>
public static class Storage
{
    private static readonly JsonSerializerOptions Format = new()
    {
        WriteIndented = true,
        NewLine = "\n",
        // Does not escape apostrophes and non-ASCII letters, so that they stay readable. This is safe, because the files are never embedded
        // in HTML.
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        PreferredObjectCreationHandling = JsonObjectCreationHandling.Populate, // the lists of the message classes have no setter
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { SkipNulls } },
    };

    /// <summary>Reads an object from a JSON file. Returns an empty object if the file does not exist.</summary>
    public static async Task<T> ReadAsync<T>(string filePath) where T : new()
    {
        if (!File.Exists(filePath)) return new T();

        await using FileStream file = File.OpenRead(filePath);
        try
        {
            return await JsonSerializer.DeserializeAsync<T>(file, Format) ?? throw new JsonException("The file contains no data.");
        }
        catch (JsonException failure)
        {
            Mistake mistake = QuestSource.DamagedFile(filePath, failure);
            throw new InvalidDataException($"{filePath}({mistake.Line}): {mistake.Text}", failure);
        }
    }

    /// <summary>Replaces the file in one step. If writing fails, the old content stays.</summary>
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
        FileRetry.Replace(filePath, newFile); // retries, because a build can be reading the old file
    }

    /// <summary>Ignores a null in the file, like a missing property, because the properties of message classes reject null.</summary>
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
