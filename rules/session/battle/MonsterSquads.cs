namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>One member of a monster squad.</summary>
public readonly record struct MonsterParams(MonsterParamTable Params, bool IsBoss);

/// <summary>Finds the members of a monster squad. The tables depend on the player's A/B test groups.</summary>
public static class MonsterSquads
{
    /// <summary>
    /// The suffix in the names of the tables of squads and monsters. It depends on the player's A/B test groups, and is null for the normal
    /// tables.
    /// </summary>
    public static string? BalanceSuffix(ABTesting abTesting) => BaseStatsSuffix(abTesting) ?? abTesting.Ftue3.BalanceSuffix;

    /// <summary>
    /// The suffix of the table of the monsters' base stats, or null for the normal table. Only the A/B test <see cref="Testing10kBalance"/>
    /// replaces this table.
    /// </summary>
    public static string? BaseStatsSuffix(ABTesting abTesting) => abTesting.Balance10k.BalanceSuffix;

    /// <summary>Returns the members of a squad in table order. The boss comes last.</summary>
    public static List<MonsterParams> GetMonstersParams(string squadKey, ABTesting abTesting, IStuff stuff)
    {
        string? suffix = BalanceSuffix(abTesting);
        MonsterSquadTable squad = stuff.Get<MonsterSquadTable>(suffix).Find(squadKey)
            ?? throw new KeyNotFoundException("MonsterSquadTable not contain data with key: " + squadKey);

        List<MonsterParams> members = [.. squad.Monsters.Select(key => new MonsterParams(RowOf(key), IsBoss: false))];
        if (squad.Boss != "") members.Add(new MonsterParams(RowOf(squad.Boss), IsBoss: true));
        return members.Count > 0 ? members : throw new ArgumentException($" Monster squad '{squad.Key}' is empty.");

        MonsterParamTable RowOf(string key) =>
            stuff.Get<MonsterParamTable>(suffix).Find(key) ?? throw new ArgumentException($"Key {key} not found in MonsterParamTable");
    }

    /// <summary>Creates the enemies of a squad, with new IDs.</summary>
    public static List<Enemy> GenerateMonstersSquad(string squadKey, ABTesting abTesting, IdGenerator idGenerator, IStuff stuff) =>
    [
        .. GetMonstersParams(squadKey, abTesting, stuff)
            .Select(member => new Enemy(stuff, member.Params, abTesting, idGenerator.GenerateMonsterId(), member.IsBoss)),
    ];
}
