namespace Cinderlot.Crowd;

/// <summary>Records what happens to a player, for the report.</summary>
internal sealed class Diary
{
    private readonly HashSet<string> lackedToday = [];

    public Dictionary<int, (TimeSpan Played, int Strength)> Finished { get; } = [];
    public Dictionary<int, int> Stages { get; } = [];

    /// <summary>The time and the squad's power when the player reached each quest stage.</summary>
    public List<(int Quest, int Stage, TimeSpan Played, decimal Power)> Steps { get; } = [];

    public Dictionary<string, int> Events { get; } = [];
    public Dictionary<string, Account> Goods { get; } = [];

    /// <summary>The arena battles and the battles against marked monsters, each with the opponent, the day and the result.</summary>
    public List<(string Against, int Day, bool Won)> HardFights { get; } = [];

    public List<(Dictionary<string, double> Held, HashSet<string> Lacked)> Days { get; } = [];
    public int Visits { get; private set; }
    public int Strength { get; private set; }

    public void CountEvent(string text) => Events[text] = Events.GetValueOrDefault(text) + 1;

    public void NoteHardFight(string against, bool won) => HardFights.Add((against, Days.Count + 1, won));

    public void AddAmount(string key, double amount)
    {
        if (amount > 0) Of(key).Received += amount;
        else Of(key).Spent -= amount;
    }

    /// <summary>Records the progress of all quests. Returns whether a quest has reached a new stage.</summary>
    public bool NoteStory(IEnumerable<Quest> quests, TimeSpan played, int strength, decimal power)
    {
        Quest[] moved = [.. quests.Where(quest => quest.Current > Stages.GetValueOrDefault(quest.ID))];
        foreach (Quest quest in moved) Stages[quest.ID] = quest.Current;
        Steps.AddRange(moved.Select(quest => (quest.ID, quest.Current, played, power)));
        foreach (Quest quest in quests.Where(quest => quest.State == (int)QuestStateEnum.Complete))
            Finished.TryAdd(quest.ID, (played, strength));
        return moved.Length > 0;
    }

    public void NoteVisit(PlayerState player, IEnumerable<string> lacking)
    {
        Visits++;
        foreach (string key in lacking) Of(key).VisitsLacking++;
        lackedToday.UnionWith(lacking);
        foreach (var store in player.Stores.Select(PlayerState.NameOf).Where(player.IsFull)) Of(store).VisitsFull++;
    }

    /// <summary>Records the player's belongings at the end of a day, and what he lacked on this day.</summary>
    public void CloseDay(PlayerState player, IReadOnlyCollection<HeroResponse> squad, decimal power)
    {
        Dictionary<string, double> held = new(player.Amounts)
        {
            ["(squad power)"] = (double)power,
            ["(level)"] = squad.Average(hero => hero.Level),
            ["(rarity of heroes, %)"] = 100 * squad.Average(hero => hero.Rarity),
            ["(rarity of gear, %)"] = 100 * squad.Average(hero => hero.Equipment.Values.Sum(piece => piece.Rarity + 1) / 4.0 - 1),
            ["(materials)"] = player.Warehouse.Where(item => item.Type == (int)ItemEnum.CraftItem).Sum(PlayerState.UnitsOf),
            ["(mods)"] = player.Warehouse.Where(item => item.Type == (int)ItemEnum.ModItem).Sum(PlayerState.UnitsOf),
            ["(plans)"] = player.Warehouse.Where(item => item.Type == (int)ItemEnum.BlueprintItem).Sum(PlayerState.UnitsOf),
        };
        Days.Add(new(held, [.. lackedToday.Select(key => key.StartsWith("material_", StringComparison.Ordinal) ? "(materials)" : key)]));
        lackedToday.Clear();
    }

    public void Close(PlayerState player, int strength)
    {
        Strength = strength;
        foreach (string key in player.Amounts.Keys.Concat(player.Warehouse.Select(item => item.Key))) Of(key).Held = player.Held(key);
    }

    private Account Of(string key) => Goods.TryGetValue(key, out Account? account) ? account : Goods[key] = new Account();

    /// <summary>
    /// The statistics of a currency, a resource or a type of item. The received and spent amounts are recorded only for currencies and
    /// resources.
    /// </summary>
    public sealed class Account
    {
        public double Received { get; set; }
        public double Spent { get; set; }
        public double Held { get; set; }
        public int VisitsLacking { get; set; }
        public int VisitsFull { get; set; }
    }
}
