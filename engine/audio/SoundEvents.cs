using System.IO.Enumeration;
using Cinderlot.Engine.Layouts;

namespace Cinderlot.Engine.Audio;

/// <summary>A group of sounds, of which only a limited number can play at the same time.</summary>
/// <param name="Gap">The minimum time between two starts of the same event, in seconds.</param>
/// <param name="Duck">By how many decibels looping music is lowered while one of these sounds plays.</param>
internal sealed record SoundFamily(string Name, float Gap, int Voices, float Duck, bool Loops);

/// <summary>The sound files for all event names that match a pattern. An event without files stops the sounds of its family.</summary>
internal sealed record SoundEvent(string Pattern, bool IsMusic, float Volume, SoundFamily Family, string[] Files);

/// <summary>The list of sound events, which is read from events.txt.</summary>
internal sealed class SoundEvents
{
    private readonly Dictionary<string, SoundFamily> families = [];
    private readonly List<SoundEvent> events = [];

    public SoundEvents(IEnumerable<string> lines)
    {
        foreach ((int index, string line) in lines.Index())
        {
            if (!line.StartsWith('#'))
                new Setting("line", line, new("sound/events.txt", index + 1)).Read(text => Add(ValueParser.Words(text)));
        }
    }

    public IReadOnlyList<SoundEvent> All => events;

    /// <summary>
    /// Returns the first event of the list whose pattern matches the name. The general patterns at the end of the list therefore
    /// cover unknown attacks and effects of a battle.
    /// </summary>
    public SoundEvent? Find(string name)
    {
        string plain = name.ToLowerInvariant().Replace('-', '_');
        return events.Find(each => FileSystemName.MatchesSimpleExpression(each.Pattern, plain));
    }

    private static float Value(string pair) => ValueParser.Number(pair[(pair.IndexOf('=') + 1)..]);

    private bool Add(string[] words)
    {
        switch (words)
        {
            case []: return false;
            case ["family", var name, var gap, var voices, var duck, var repeat]:
                families[name] = new(name, Value(gap), (int)Value(voices), Value(duck), repeat == "loop");
                return true;
            case [var pattern, var kind, var volume, var family, .. var files] when families.ContainsKey(family):
                events.Add(new(pattern, kind == "music", ValueParser.Number(volume), families[family], files));
                return true;
            default: throw new FormatException("is neither a family nor an event of a known family");
        }
    }
}
