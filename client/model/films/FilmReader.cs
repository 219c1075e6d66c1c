using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Brassfold.Cinderlot.Model.Films;

/// <summary>Thrown when the films cannot be shown. The message contains the reason with the file and, for a mistake, the line.</summary>
public sealed class FilmException(string message) : Exception(message);

/// <summary>Reads films.xml. An error about a mistake in this file contains its name and the line.</summary>
internal static class FilmReader
{
    public static T Read<T>(string file, Func<XElement, T> read)
    {
        try
        {
            using FileStream stream = File.OpenRead(file);
            using var text = XmlReader.Create(stream, settings: null, baseUri: Path.GetFileName(file));
            return read(XDocument.Load(text, LoadOptions.SetLineInfo | LoadOptions.SetBaseUri).Root!);
        }
        catch (Exception error) when (error is XmlException or IOException or UnauthorizedAccessException)
        {
            throw new FilmException($"{Path.GetFileName(file)}: {error.Message}");
        }
    }

    public static FilmException Error(XElement element, string problem) =>
        new($"{element.BaseUri}:{((IXmlLineInfo)element).LineNumber}: {problem}");

    public static string Text(XElement element, string name) => (string?)element.Attribute(name) ?? "";

    public static string Require(XElement element, string name) =>
        Text(element, name) is { Length: > 0 } text ? text : throw Error(element, $"<{element.Name}> needs {name}=\"...\"");

    public static float Number(XElement element, string name, float? otherwise = null) =>
        Text(element, name) == "" && otherwise is { } defaultValue ? defaultValue : Parse(element, Require(element, name));

    public static float Parse(XElement element, string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number
            : throw Error(element, $"\"{text}\" is not a number");

    /// <summary>Reads a list of numbers. It must contain as many numbers as the default value.</summary>
    public static float[] Numbers(XElement element, string name, string defaultValue)
    {
        int count = defaultValue.Split(' ').Length;
        string[] parts = (Text(element, name) is { Length: > 0 } own ? own : defaultValue).Split(' ');
        return parts.Length == count
            ? Array.ConvertAll(parts, part => Parse(element, part))
            : throw Error(element, $"{name} has {count} numbers");
    }
}
