namespace Cinderlot.Crowd;

/// <summary>Holds each login of a player against the wealth that he had counted when his last session ended.</summary>
internal sealed class Auditor(Report report)
{
    // Resources are single floats.
    private const double Rounding = 0.5;

    /// <summary>Given the next login's picture and wealth, says what is wrong with them.</summary>
    private Func<Picture, Dictionary<string, double>, IEnumerable<string>>? audit;

    private DateTime? lastSave;
    private readonly List<(DateTime At, Dictionary<string, double> Wealth)> history = [];

    /// <summary>Notes what he has before a call, if the host may be killed.</summary>
    public void Remember(Picture player, DateTime now)
    {
        if (report.RemembersWealth) history.Add((now, player.CountWealth()));
    }

    /// <summary>After a crash he is as he was when he was last saved, or as a call left him that came after it.</summary>
    /// <param name="player">As he knew himself when the host died.</param>
    /// <param name="saved">Null if he never was: then he is a new player again.</param>
    public void ExpectSaved(Picture player, DateTime? saved)
    {
        // Whoever was not saved since the last crash may be as he was at his last login.
        bool isSavedSince = saved != lastSave;
        lastSave = saved;

        // The host died again before he was in.
        if (audit is not null && history.Count == 0) return;

        int first = isSavedSince ? history.FindLastIndex(entry => entry.At <= saved - KillTrial.ClockStep) : 0;
        List<Dictionary<string, double>> possible = [.. history.Skip(first).Select(entry => entry.Wealth)];
        possible.Add(player.CountWealth());
        history.Clear();

        // The manor delivers between two calls as well, so what its stores held at the save stands nowhere.
        audit = (_, found) => saved is null || possible.Any(wealth => Gains(wealth, found).All(gain => Enum.IsDefined(typeof(ResourceEnum), gain.Key)))
            ? []
            : found.Count < possible.Min(wealth => wealth.Count) / 2 ? ["A crash has cost a player his town"]
            : [$"After a crash a login shows {string.Join(", ", Gains(possible[^1], found).Select(Describe))}"];
    }

    public void ExpectSame(Picture player, string occasion)
    {
        Dictionary<string, double> counted = player.CountWealth();
        audit = (_, found) => Gains(counted, found).Select(gain => $"After {occasion} a login shows {Describe(gain)}");
    }

    /// <summary>A lie may cost him something, but must bring him neither goods, nor a step of the story, nor a way home.</summary>
    public void ExpectNoGain(Picture player, Call lie)
    {
        Dictionary<string, double> counted = player.CountWealth();
        bool isFarOut = player.Map is { } map && !map.PlayerPosition.Equals(map.LocationSettings.RecallChipPosition);
        audit = (next, found) => Gains(counted, found).Where(gain => gain.Amount > 0).Select(Describe)
            .Concat(HasStoryMoved(player, next) ? ["a step of the story"] : [])
            .Concat(isFarOut && next.Map is null ? ["a way home"] : [])
            .Select(gain => $"The lie {lie.Method} {lie.Argument} brought {gain}");
    }

    /// <summary>A call whose answer never came has happened whole or not at all.</summary>
    public void ExpectAllOrNothing(Picture player, string method, Terms terms)
    {
        Dictionary<string, double> before = player.CountWealth();
        Dictionary<string, double> after = new(before);
        foreach ((string key, double amount) in terms.Changes) after[key] = after.GetValueOrDefault(key) + amount;

        // What a quest gives or takes when the call moves it on is no part of the terms.
        audit = (next, found) => Gains(before, found).Any() && Gains(after, found).Any() && !HasStoryMoved(player, next)
            ? [$"A cut in {method} left {string.Join(", ", Gains(before, found).Select(Describe))}: neither all nor nothing"]
            : [];
    }

    public void Check(Picture player)
    {
        if (player.Heroes.CountBy(hero => hero.Id).Concat(player.Items.CountBy(item => item.Id)).Any(id => id.Value > 1))
            report.Fault("A hero or an item exists twice");

        Dictionary<string, double> found = player.CountWealth();
        foreach (ResourceInfoResponse made in player.Data.ManorData.AddedResources) found[$"{(ResourceEnum)made.Type}"] -= made.Count;
        foreach (Item prize in player.Data.Arena.SeasonReward?.RewardItemsToShow ?? []) found[prize.Key] -= Picture.UnitsOf(prize);
        foreach (string fault in audit?.Invoke(player, found) ?? []) report.Fault(fault);
        audit = null;
        history.Clear();
    }

    private static IEnumerable<(string Key, double Amount)> Gains(Dictionary<string, double> counted, Dictionary<string, double> found) =>
        from key in counted.Keys.Union(found.Keys)
        let gain = found.GetValueOrDefault(key) - counted.GetValueOrDefault(key)
        where Math.Abs(gain) > Rounding
        select (key, gain);

    private static string Describe((string Key, double Amount) gain) => $"{gain.Amount:+0.#;-0.#} {gain.Key}";

    private static bool HasStoryMoved(Picture before, Picture after) =>
        after.Quests.Values.Any(quest => before.Quests.TryGetValue(quest.ID, out Quest? known) && quest.Current > known.Current);
}
