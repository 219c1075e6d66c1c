namespace Cinderlot.Curves;

/// <summary>Turns the designers' list of squads into the monster tables, with strength and pay from the curves.</summary>
internal sealed class SquadTables(Sheet squads, Sheet bestiary, Sheet loot, CurveSet curves, IReadOnlySet<string> locations)
{
    private const int Seats = 4;

    /// <summary>A chance of exactly 1 still fails once in 101 rolls.</summary>
    private const string Always = "1.01";

    private static readonly string[] GrowingStats = ["Strength", "Dexterity", "Endurance", "Technic", "Speed"];
    private static readonly string[] FixedStats = ["PhysicalResistance", "ThermicalResistance", "ChemicalResistance", "Evasion"];
    private static readonly string[] RoamingRanks = ["Low", "Medium", "High"];
    private static readonly string[] StoryRanks = ["Story", "Boss"];

    public IEnumerable<string[]> Monsters()
    {
        IEnumerable<string> stats = GrowingStats.Concat(FixedStats);
        yield return ["Key", "Class", "Base", "Faction", .. stats.Select(stat => "Multi" + stat), "BonusHitChance"];
        foreach (var (key, squad, kind) in AllMonsters())
        {
            string strength = AtLevel("monster_strength", squad, "Toughness");
            IEnumerable<string> multipliers = stats.Select(stat => GrowingStats.Contains(stat) ? strength : "1");
            yield return [key, kind["Key"], kind["Key"], kind["Faction"], .. multipliers, "0"];
        }
    }

    public IEnumerable<string[]> Names()
    {
        string[] languages = [.. bestiary.Headers.Except(["Key", "Kind", "Faction"])];
        yield return ["Key", .. languages];
        foreach (var (key, _, kind) in AllMonsters()) yield return [key + "_name", .. languages.Select(language => kind[language])];
    }

    public IEnumerable<string[]> Squads()
    {
        yield return ["Key", .. Enumerable.Range(1, Seats).Select(seat => $"Monster{seat}"), "Boss", "FleeChance"];
        foreach (Sheet.Row squad in squads.Rows)
        {
            string[] members = Members(squad);
            if (members.Length > Seats) throw squad.Error($"a squad has {Seats} seats");

            IEnumerable<string> kinds = [.. members, .. Enumerable.Repeat("", Seats - members.Length), squad["Boss"]];
            yield return [squad["Key"], .. kinds.Select(kind => kind == "" ? "" : MonsterKey(squad, kind)), "0"];
        }
    }

    public IEnumerable<string[]> Drops()
    {
        string[] columns = ["DropType", "DropKey", "DropAmount", "DropChance"];
        foreach (Sheet.Row drop in loot.Rows.Where(drop => !squads.Rows.Any(squad => Leaves(squad, drop))))
            throw drop.Error($"\"{drop["From"]}\" is neither a squad nor the location of one");

        yield return ["SquadKey", .. columns];
        foreach (Sheet.Row squad in squads.Rows)
        {
            yield return [squad["Key"], "Currency", "Soft", AtLevel("fight_coins", squad, "Reward"), Always];
            yield return [squad["Key"], "Currency", "Exp", AtLevel("fight_xp", squad, "Reward"), Always];
            foreach (Sheet.Row drop in loot.Rows.Where(drop => Leaves(squad, drop)))
                yield return [squad["Key"], .. columns.Select(column => drop[column])];
        }
    }

    public IEnumerable<string[]> Placements()
    {
        yield return ["Key", "ThreatLevel", "KeySquad"];
        foreach (Sheet.Row squad in squads.Rows)
        {
            if (!locations.Contains(squad["Location"])) throw squad.Error($"there is no location \"{squad["Location"]}\"");
            if (RoamingRanks.Contains(squad["Rank"])) yield return [squad["Location"], squad["Rank"], squad["Key"]];
            else if (!StoryRanks.Contains(squad["Rank"])) throw squad.Error($"there is no rank \"{squad["Rank"]}\"");
        }
    }

    private IEnumerable<(string Key, Sheet.Row Squad, Sheet.Row Kind)> AllMonsters() =>
        from squad in squads.Rows
        from kind in Members(squad).Append(squad["Boss"]).Distinct()
        where kind != ""
        let entry = bestiary.Rows.FirstOrDefault(row => row["Kind"] == kind) ?? throw squad.Error($"the bestiary has no \"{kind}\"")
        select (MonsterKey(squad, kind), squad, entry);

    private string AtLevel(string curve, Sheet.Row squad, string factor) =>
        curves.At(curve, (int)squad.Number("Level"), squad.Number(factor), squad);

    private static bool Leaves(Sheet.Row squad, Sheet.Row drop) =>
        (drop["From"] == squad["Location"] || drop["From"] == squad["Key"])
        && (drop["Ranks"] == "" || drop["Ranks"].Split(' ').Contains(squad["Rank"]));

    private static string[] Members(Sheet.Row squad) => squad["Members"].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    // Saved battles name their monsters, so the key says nothing about level or strength, which get tuned.
    private static string MonsterKey(Sheet.Row squad, string kind) => $"{squad["Key"].Replace("squad_", "monster_")}_{kind}";
}
