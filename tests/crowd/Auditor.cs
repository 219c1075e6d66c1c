namespace Cinderlot.Crowd;

/// <summary>Checks at a login whether the player has the expected belongings, and reports differences.</summary>
internal sealed class Auditor(Report report)
{
    // Differences of up to half a unit are ignored. Resources are stored as floats, whose rounding errors add up over many calls.
    private const double Rounding = 0.5;

    /// <summary>
    /// The check for the next login. Receives the player's new data and his counted belongings, and returns the mistakes.
    /// </summary>
    private Func<PlayerState, Dictionary<string, double>, IEnumerable<string>>? audit;

    // The belongings recorded during this session, each with the number of calls that the server had answered by then.
    private readonly List<(int Calls, Dictionary<string, double> Wealth)> history = [];

    // The belongings with which the player's last session began, or with which the next one should begin.
    private Dictionary<string, double>? startWealth;

    /// <summary>Records the player's belongings before a call or a logout, if the host may be killed.</summary>
    public void Remember(PlayerState player, int calls)
    {
        if (report.ExpectsCrashes) history.Add((calls, player.CountWealth()));
    }

    public void BeginSession() => history.Clear();

    /// <summary>Makes the next login check that the player has the belongings of his last saved record, as he must after a crash.</summary>
    /// <param name="calls">
    /// The number of calls that the record contains. The client knows the result of the last call only if the server has answered it.
    /// </param>
    public void ExpectSaved(int calls)
    {
        if (calls > 0) startWealth = history.Find(entry => entry.Calls >= calls).Wealth;
        audit = (_, found) => startWealth is null || !Gains(startWealth, found).Any() ? []
            : [$"After a crash, the player's belongings differ by {string.Join(", ", Gains(startWealth, found).Select(Describe))}"];
    }

    public void ExpectSame(PlayerState player, string occasion)
    {
        Dictionary<string, double> counted = player.CountWealth();
        startWealth = counted;
        audit = (_, found) => Gains(counted, found).Select(gain => $"After {occasion}, a login shows a difference of {Describe(gain)}");
    }

    /// <summary>
    /// Makes the next login check the result of a cheating attempt. The player may have lost something, but must not have gained belongings
    /// or quest progress. He must not have returned from the map either, unless his car was at the exit.
    /// </summary>
    public void ExpectNoGain(PlayerState player, Call falseCall)
    {
        Dictionary<string, double> counted = player.CountWealth();
        bool isFarOut = player.Map is { } map && !map.PlayerPosition.Equals(map.LocationSettings.RecallChipPosition);
        audit = (next, found) => Gains(counted, found).Where(gain => gain.Amount > 0).Select(Describe)
            .Concat(HasStoryMoved(player, next) ? ["progress in a quest"] : [])
            .Concat(isFarOut && next.Map is null ? ["a free return from the map"] : [])
            .Select(gain => $"The cheating attempt {falseCall.Method} {falseCall.Argument} gave the player {gain}");
    }

    /// <summary>
    /// Makes the next login check a call whose response was lost. The server must have applied either all changes of the call or none of
    /// them.
    /// </summary>
    public void ExpectAllOrNothing(PlayerState player, string method, Terms terms)
    {
        Dictionary<string, double> before = player.CountWealth();
        Dictionary<string, double> after = new(before);
        foreach ((string key, double amount) in terms.Changes) after[key] = after.GetValueOrDefault(key) + amount;

        // Ignores differences if the call has continued a quest, because the terms do not include the items that the quest gives.
        audit = (next, found) => Gains(before, found).Any() && Gains(after, found).Any() && !HasStoryMoved(player, next)
            ? [$"{method} was only partly executed: {string.Join(", ", Gains(before, found).Select(Describe))}"]
            : [];
    }

    public void Check(PlayerState player)
    {
        if (player.Heroes.CountBy(hero => hero.Id).Concat(player.Items.CountBy(item => item.Id)).Any(id => id.Value > 1))
            report.Fault("A hero or an item exists twice");

        Dictionary<string, double> found = player.CountWealth();
        foreach (ResourceInfoResponse made in player.Data.ManorData.AddedResources) found[$"{(ResourceEnum)made.Type}"] -= made.Count;
        foreach (Item prize in player.Data.Arena.SeasonReward?.RewardItemsToShow ?? []) found[prize.Key] -= PlayerState.UnitsOf(prize);
        foreach (string fault in audit?.Invoke(player, found) ?? []) report.Fault(fault);
        audit = null;
        startWealth = found;
    }

    private static IEnumerable<(string Key, double Amount)> Gains(Dictionary<string, double> counted, Dictionary<string, double> found) =>
        from key in counted.Keys.Union(found.Keys)
        let gain = found.GetValueOrDefault(key) - counted.GetValueOrDefault(key)
        where Math.Abs(gain) > Rounding
        select (key, gain);

    private static string Describe((string Key, double Amount) gain) => $"{gain.Amount:+0.#;-0.#} {gain.Key}";

    private static bool HasStoryMoved(PlayerState before, PlayerState after) =>
        after.Quests.Values.Any(quest => before.Quests.TryGetValue(quest.ID, out Quest? known) && quest.Current > known.Current);
}
