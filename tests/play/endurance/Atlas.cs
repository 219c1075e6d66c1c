using System.Text;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Counts for all simulated players of a run which windows they have opened, which controls they have clicked and what they have done.
/// </summary>
internal sealed class Atlas
{
    private readonly SortedDictionary<string, SortedDictionary<string, int>> visits = [];
    private readonly Dictionary<string, int> presses = [];
    private readonly Dictionary<string, string> ways = [];
    private readonly Dictionary<string, int> leastWear = [];
    private readonly SortedDictionary<string, int> deeds = [];

    public int WindowsSeen =>
        visits.Values.SelectMany(place => place).Where(window => window.Value > 0).DistinctBy(window => window.Key).Count();

    /// <summary>Counts the windows that this start of the game shows.</summary>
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

    /// <summary>
    /// How often all players have clicked a control. If the control leads to a window with rarely clicked controls, the number is lower.
    /// </summary>
    public int WearOf(string thing)
    {
        int own = presses.GetValueOrDefault(thing);
        return ways.TryGetValue(thing, out string? window) ? Math.Min(own, 1 + leastWear.GetValueOrDefault(window)) : own;
    }

    /// <param name="deed">An action of a player, as a verb.</param>
    /// <param name="times">How often the player has done it.</param>
    public void NoteDeed(string deed, int times = 1) => deeds[deed] = deeds.GetValueOrDefault(deed) + times;

    public void NotePress(string thing) => presses[thing] = presses.GetValueOrDefault(thing) + 1;

    /// <param name="thing">The control that was clicked last.</param>
    /// <param name="window">The window that the click has opened.</param>
    /// <param name="wear">The number of clicks on the least clicked control of that window.</param>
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
            .Append($"{deeds.Values.Sum()} actions: {List(deeds)}")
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
