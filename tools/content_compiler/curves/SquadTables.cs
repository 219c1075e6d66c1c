namespace Cinderlot.ContentCompiler;

/// <summary>Calculates the monster tables from the list of squads. The curves determine stats and rewards.</summary>
internal sealed class SquadTables(Sheet squads, Sheet bestiary, Sheet loot, CurveSet curves, IReadOnlySet<string> locations)
{
    private const int MaxSquadSize = 4;

    /// <summary>The DropChance of loot that always drops. A value of exactly 1 would still fail once in 101 rolls.</summary>
    private const string Always = "1.01";

    private static readonly string[] GrowingStats = ["Strength", "Dexterity", "Endurance", "Technic", "Speed"];
    private static readonly string[] FixedStats = ["PhysicalResistance", "ThermicalResistance", "ChemicalResistance", "Evasion"];
    private static readonly string[] RoamingRanks = ["Low", "Medium", "High"];
    private static readonly string[] StoryRanks = ["Story", "Boss"];

    public IEnumerable<GeneratedLine> Monsters()
    {
        IEnumerable<string> stats = GrowingStats.Concat(FixedStats);
        yield return new(["Key", "Class", "Base", "Faction", .. stats.Select(stat => "Multi" + stat), "BonusHitChance"], squads.HeaderRow);
        foreach (var (key, squad, kind) in AllMonsters())
        {
            string strength = AtLevel("monster_strength", squad, "Toughness");
            IEnumerable<string> multipliers = stats.Select(stat => GrowingStats.Contains(stat) ? strength : "1");
            yield return new([key, kind["Key"], kind["Key"], kind["Faction"], .. multipliers, "0"], squad, kind);
        }
    }

    public IEnumerable<GeneratedLine> Names()
    {
        string[] languages = [.. bestiary.Headers.Except(["Key", "Kind", "Faction"])];
        yield return new(["Key", .. languages], bestiary.HeaderRow);
        foreach (var (key, _, kind) in AllMonsters())
            yield return new([key + "_name", .. languages.Select(language => kind[language])], kind);
    }

    public IEnumerable<GeneratedLine> Squads()
    {
        IEnumerable<string> monsters = Enumerable.Range(1, MaxSquadSize).Select(seat => $"Monster{seat}");
        yield return new(["Key", .. monsters, "Boss", "FleeChance"], squads.HeaderRow);
        foreach (Sheet.Row squad in squads.Rows)
        {
            string[] members = Members(squad);
            if (members.Length > MaxSquadSize) throw squad.Error($"a squad can have at most {MaxSquadSize} members");
            if (squad.Number("WinGoal") is not (>= 0 and <= 100)) throw squad.Error("WinGoal must be a percentage");

            IEnumerable<string> kinds = [.. members, .. Enumerable.Repeat("", MaxSquadSize - members.Length), squad["Boss"]];
            yield return new([squad["Key"], .. kinds.Select(kind => kind == "" ? "" : MonsterKey(squad, kind)), "0"], squad);
        }
    }

    public IEnumerable<GeneratedLine> Drops()
    {
        string[] columns = ["DropType", "DropKey", "DropAmount", "DropChance"];
        foreach (Sheet.Row drop in loot.Rows)
        {
            if (RanksOf(drop).Except(RoamingRanks).Except(StoryRanks).FirstOrDefault() is { } unknown)
                throw drop.Error($"there is no rank \"{unknown}\"");
            if (!squads.Rows.Any(squad => IsFrom(squad, drop)))
                throw drop.Error($"\"{drop["From"]}\" is neither a squad nor the location of one");
            if (!squads.Rows.Any(squad => HasDrop(squad, drop)))
                throw drop.Error($"{drop["From"]} has no squad of rank {string.Join(" or ", RanksOf(drop))}");
        }

        yield return new(["SquadKey", .. columns], loot.HeaderRow);
        foreach (Sheet.Row squad in squads.Rows)
        {
            yield return new([squad["Key"], "Currency", "Soft", AtLevel("fight_coins", squad, "Reward"), Always], squad);
            yield return new([squad["Key"], "Currency", "Exp", AtLevel("fight_xp", squad, "Reward"), Always], squad);
            foreach (Sheet.Row drop in loot.Rows.Where(drop => HasDrop(squad, drop)))
                yield return new([squad["Key"], .. columns.Select(column => drop[column])], drop);
        }
    }

    public IEnumerable<GeneratedLine> Placements()
    {
        yield return new(["Key", "ThreatLevel", "KeySquad"], squads.HeaderRow);
        foreach (Sheet.Row squad in squads.Rows)
        {
            if (!locations.Contains(squad["Location"])) throw squad.Error($"there is no location \"{squad["Location"]}\"");
            if (RoamingRanks.Contains(squad["Rank"])) yield return new([squad["Location"], squad["Rank"], squad["Key"]], squad);
            else if (!StoryRanks.Contains(squad["Rank"])) throw squad.Error($"there is no rank \"{squad["Rank"]}\"");
        }
    }

    private IEnumerable<(string Key, Sheet.Row Squad, Sheet.Row Kind)> AllMonsters() =>
        from squad in squads.Rows
        from kind in Members(squad).Append(squad["Boss"]).Distinct()
        where kind != ""
        let entry = bestiary.Rows.FirstOrDefault(row => row["Kind"] == kind) ?? throw squad.Error($"Bestiary.csv contains no \"{kind}\"")
        select (MonsterKey(squad, kind), squad, entry);

    private string AtLevel(string curve, Sheet.Row squad, string factor) =>
        curves.At(curve, (int)squad.Number("Level"), squad.Number(factor), squad);

    private static bool HasDrop(Sheet.Row squad, Sheet.Row drop) =>
        IsFrom(squad, drop) && (drop["Ranks"] == "" || RanksOf(drop).Contains(squad["Rank"]));

    private static bool IsFrom(Sheet.Row squad, Sheet.Row drop) => drop["From"] == squad["Location"] || drop["From"] == squad["Key"];

    private static string[] RanksOf(Sheet.Row drop) => drop["Ranks"].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private static string[] Members(Sheet.Row squad) => squad["Members"].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    // Saved battles contain the keys of their monsters. The key therefore contains neither level nor strength, which designers change.
    private static string MonsterKey(Sheet.Row squad, string kind) => $"{squad["Key"].Replace("squad_", "monster_")}_{kind}";
}
