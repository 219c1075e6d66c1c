using System.Text;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Knows all places of the game with their windows, how often the wanderers of a run have been there, and what they did.</summary>
internal sealed class Atlas
{
    private readonly SortedDictionary<string, SortedDictionary<string, int>> visits = [];
    private readonly Dictionary<string, int> presses = [];
    private readonly Dictionary<string, string> ways = [];
    private readonly Dictionary<string, int> leastWear = [];
    private readonly SortedDictionary<string, int> deeds = [];

    public int WindowsSeen =>
        visits.Values.SelectMany(place => place).Where(window => window.Value > 0).DistinctBy(window => window.Key).Count();

    /// <summary>Counts whatever this start of the program shows.</summary>
    public void Follow(TestClient game)
    {
        foreach (NestingState place in game.Get<IReadOnlyList<DefaultState>>().OfType<NestingState>())
            foreach (IState window in place.States) PageOf(place).TryAdd(window.GetType().Name, 0);

        IMainStateMachine places = game.Get<IMainStateMachine>();
        game.Get<INestedStateMachine>().OnStateChanged += (_, window, _) =>
        {
            if (places.CurrentState is { } place) PageOf(place)[window.Name] = PageOf(place).GetValueOrDefault(window.Name) + 1;
        };
    }

    /// <summary>How often this has been pressed, by whomever; less if it leads to something that was pressed less.</summary>
    public int WearOf(string thing)
    {
        int own = presses.GetValueOrDefault(thing);
        return ways.TryGetValue(thing, out string? window) ? Math.Min(own, 1 + leastWear.GetValueOrDefault(window)) : own;
    }

    /// <param name="deed">What one of them does, as a verb.</param>
    /// <param name="times">How often.</param>
    public void NoteDeed(string deed, int times = 1) => deeds[deed] = deeds.GetValueOrDefault(deed) + times;

    public void NotePress(string thing) => presses[thing] = presses.GetValueOrDefault(thing) + 1;

    /// <param name="thing">What was pressed last.</param>
    /// <param name="window">Where that has led.</param>
    /// <param name="wear">That of the least worn thing there.</param>
    public void NoteWay(string thing, string window, int wear)
    {
        ways[thing] = window;
        leastWear[window] = wear;
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach ((string place, SortedDictionary<string, int> windows) in visits.Where(page => page.Value.Values.Any(count => count > 0)))
            text.AppendLine($"{place}: {List(windows.Where(each => each.Value > 0))}");

        ILookup<string, int> everywhere = visits.Values.SelectMany(place => place).ToLookup(window => window.Key, window => window.Value);
        string[] unseen = [.. everywhere.Where(window => window.All(count => count == 0)).Select(window => window.Key).Order()];
        return text
            .AppendLine($"Never seen: {string.Join(", ", unseen)}")
            .Append($"{deeds.Values.Sum()} deeds: {List(deeds)}")
            .ToString();
    }

    private static string List(IEnumerable<KeyValuePair<string, int>> counts) =>
        string.Join(", ", counts.Select(each => $"{each.Key} {each.Value}"));

    private SortedDictionary<string, int> PageOf(IReadOnlyState place)
    {
        string name = place.GetType().Name;
        if (!visits.TryGetValue(name, out SortedDictionary<string, int>? page)) visits[name] = page = [];
        return page;
    }
}
