using System.Xml;
using System.Xml.Linq;

namespace Cinderlot.Engine.Layouts;

/// <summary>Where something stands in the content. Kept with it, so that later checks can still point at it.</summary>
internal readonly record struct Place(string File, int Line)
{
    public ContentException Error(string problem) => new([$"{File}:{Line}: {problem}"]);
}

/// <summary>Says all that is wrong with a layout, the style sheet or the art catalogue, each with its file and line.</summary>
public sealed class ContentException(IReadOnlyList<string> problems) : Exception(string.Join('\n', problems))
{
    public IReadOnlyList<string> Problems { get; } = problems;
}

/// <summary>One placing of a file. Names and fields reach only as far as the scope in which they were written.</summary>
internal sealed class Scope(string file)
{
    public string File => file;
}

/// <summary>One attribute.</summary>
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

/// <summary>One element of a content file. Of two settings of one name the later holds.</summary>
internal sealed class Element(string name, Place place)
{
    public string Name => name;
    public Place Place { get; set; } = place;
    public List<Setting> Settings { get; init; } = [];
    public List<Element> Children { get; init; } = [];

    /// <summary>The files that have a say in this element: the one that wrote it first, then those that placed or changed it.</summary>
    public List<Scope> Scopes { get; init; } = [];

    public static Element Load(string file, string shownAs)
    {
        try
        {
            using FileStream text = File.OpenRead(file); // by its name it would be an address, in which %41 means A
            return From(XDocument.Load(text, LoadOptions.SetLineInfo).Root!, shownAs);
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

    /// <summary>Refuses a misspelt attribute, which would otherwise do nothing without a word.</summary>
    public void Allow(params string[] known)
    {
        if (Settings.Find(each => !known.Contains(each.Name)) is { } unknown)
            throw unknown.Error($"<{Name}> knows only {string.Join(", ", known)}");
    }

    public IEnumerable<Element> WithDescendants() => Children.SelectMany(child => child.WithDescendants()).Prepend(this);

    private static Element From(XElement xml, string file) => new(xml.Name.LocalName, PlaceOf(xml, file))
    {
        Settings = [.. xml.Attributes().Select(each => new Setting(each.Name.LocalName, each.Value, PlaceOf(each, file)))],
        Children = [.. xml.Elements().Select(child => From(child, file))],
    };

    private static Place PlaceOf(IXmlLineInfo xml, string file) => new(file, xml.LineNumber);
}

/// <summary>Gathers problems, so that a designer hears of all of them at once.</summary>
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
