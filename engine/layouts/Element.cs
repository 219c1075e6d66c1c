using System.Xml;
using System.Xml.Linq;

namespace Cinderlot.Engine.Layouts;

/// <summary>A file and line of the content. Kept with each element and attribute, so that later checks can report it.</summary>
internal readonly record struct Place(string File, int Line)
{
    public ContentException Error(string problem) => new([$"{File}:{Line}: {problem}"]);
}

/// <summary>Contains errors in content files such as layouts and art catalogues, usually with their files and lines.</summary>
public sealed class ContentException(IReadOnlyList<string> problems) : Exception(string.Join('\n', problems))
{
    public IReadOnlyList<string> Problems { get; } = problems;
}

/// <summary>
/// One occurrence of a layout file, which other layouts can contain several times. An attribute refers to views and objects in the
/// occurrence in which it was written. If this has no object with a given name, the templates within it are searched, too.
/// </summary>
internal sealed class Scope(string file)
{
    public string File => file;
}

/// <summary>An attribute of a content element, with its position in the file.</summary>
internal sealed record Setting(string Name, string Value, Place Place, Scope? Scope = null)
{
    public ContentException Error(string problem) => Place.Error($"{Name}=\"{Value}\": {problem}");

    public T Read<T>(Func<string, T> parse)
    {
        try
        {
            return parse(Value);
        }
        catch (FormatException wrong)
        {
            throw Error(wrong.Message);
        }
    }
}

/// <summary>
/// An element of a content file. Templates and styles can add an attribute again. The last one is then used, but all values of field, view,
/// with and style count.
/// </summary>
internal sealed class Element(string name, Place place)
{
    public string Name => name;
    public Place Place { get; set; } = place;
    public List<Setting> Settings { get; init; } = [];
    public List<Element> Children { get; init; } = [];

    /// <summary>
    /// The files that have contributed to this element: first the one that contains it, then those that have placed or changed it.
    /// </summary>
    public List<Scope> Scopes { get; init; } = [];

    public static Element Load(string file, string shownAs)
    {
        try
        {
            // The game needs all layouts to start, so it waits if another program has locked one of them for a moment.
            return FileRetry.Read(file, text => From(XDocument.Load(new MemoryStream(text), LoadOptions.SetLineInfo).Root!, shownAs));
        }
        catch (XmlException wrong)
        {
            throw new Place(shownAs, wrong.LineNumber).Error(wrong.Message);
        }
    }

    public Setting? Find(string setting) => Settings.FindLast(each => each.Name == setting);

    public Setting Require(string setting) => Find(setting) ?? throw Place.Error($"<{Name}> needs {setting}=\"...\"");

    public float Number(string setting, float otherwise = 0) => Find(setting)?.Read(ValueParser.Number) ?? otherwise;

    public bool Flag(string setting, bool otherwise = false) => Find(setting)?.Read(ValueParser.Flag) ?? otherwise;

    /// <summary>Reports unknown attributes, because a misspelt one would otherwise be ignored silently.</summary>
    public void Allow(params string[] known)
    {
        if (Settings.Find(each => !known.Contains(each.Name)) is { } unknown)
            throw unknown.Error($"<{Name}> allows only {string.Join(", ", known)}");
    }

    public IEnumerable<Element> WithDescendants() => Children.SelectMany(child => child.WithDescendants()).Prepend(this);

    private static Element From(XElement xml, string file) => new(xml.Name.LocalName, PlaceOf(xml, file))
    {
        Settings = [.. xml.Attributes().Select(each => new Setting(each.Name.LocalName, each.Value, PlaceOf(each, file)))],
        Children = [.. xml.Elements().Select(child => From(child, file))],
    };

    private static Place PlaceOf(IXmlLineInfo xml, string file) => new(file, xml.LineNumber);
}

/// <summary>Collects errors, so that designers see all of them at once.</summary>
internal sealed class Problems
{
    private readonly List<string> found = [];

    public IReadOnlyList<string> All => [.. found.Distinct()];

    public void Try(Action work)
    {
        try
        {
            work();
        }
        catch (ContentException wrong)
        {
            found.AddRange(wrong.Problems);
        }
    }

    public void ThrowIfAny()
    {
        if (found.Count > 0) throw new ContentException(All);
    }
}
