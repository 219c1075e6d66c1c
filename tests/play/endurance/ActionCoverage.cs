using System.Text;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Counts for all simulated players of a run which windows they have opened, which controls they have clicked and what they have done.
/// </summary>
internal sealed class ActionCoverage
{
    private readonly SortedDictionary<string, SortedDictionary<string, int>> visits = [];
    private readonly Dictionary<string, int> clicks = [];
    private readonly Dictionary<string, string> openedWindows = [];
    private readonly Dictionary<string, int> leastClicks = [];
    private readonly SortedDictionary<string, int> actions = [];

    public int SeenWindows =>
        visits.Values.SelectMany(place => place).Where(window => window.Value > 0).DistinctBy(window => window.Key).Count();

    /// <summary>Counts each window that the game shows. Call this after each start of the game.</summary>
    public void Follow(TestClient game)
    {
        foreach (NestingState place in game.Get<IReadOnlyList<DefaultState>>().OfType<NestingState>())
            foreach (IState window in place.States) WindowsOf(place).TryAdd(window.GetType().Name, 0);

        IMainStateMachine places = game.Get<IMainStateMachine>();
        game.Get<INestedStateMachine>().OnStateChanged += (_, window, _) =>
        {
            if (places.CurrentState is { } place) WindowsOf(place)[window.Name] = WindowsOf(place).GetValueOrDefault(window.Name) + 1;
        };
    }

    /// <summary>
    /// Returns how many times all players together have clicked a control. If the control opens a window in which another control was
    /// clicked less often, returns the number for that control plus one. Players therefore open windows that they have not fully tried.
    /// </summary>
    public int CountClicks(string control)
    {
        int own = clicks.GetValueOrDefault(control);
        return openedWindows.TryGetValue(control, out string? window) ? Math.Min(own, 1 + leastClicks.GetValueOrDefault(window)) : own;
    }

    /// <param name="action">An action of a player, as a verb.</param>
    /// <param name="times">The number of times that the player has done it.</param>
    public void AddAction(string action, int times = 1) => actions[action] = actions.GetValueOrDefault(action) + times;

    public void AddClick(string control) => clicks[control] = clicks.GetValueOrDefault(control) + 1;

    /// <param name="control">The control that was clicked last.</param>
    /// <param name="window">The window that was open after this click.</param>
    /// <param name="minClicks">The number of clicks on one of the least clicked controls of that window.</param>
    public void AddOpenedWindow(string control, string window, int minClicks)
    {
        openedWindows[control] = window;
        leastClicks[window] = minClicks;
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
            .Append($"{actions.Values.Sum()} actions: {List(actions)}")
            .ToString();
    }

    private static string List(IEnumerable<KeyValuePair<string, int>> counts) =>
        string.Join(", ", counts.Select(each => $"{each.Key} {each.Value}"));

    private SortedDictionary<string, int> WindowsOf(IReadOnlyState place)
    {
        string name = place.GetType().Name;
        if (!visits.TryGetValue(name, out SortedDictionary<string, int>? page)) visits[name] = page = [];
        return page;
    }
}
