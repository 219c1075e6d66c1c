namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>One member of a monster squad.</summary>
public readonly record struct MonsterParams(MonsterParamTable Params, bool IsBoss);

/// <summary>Looks up who belongs to a monster squad in the player's variant of the balance.</summary>
public static class MonsterSquads
{
    /// <summary>The variant of the squad and monster tables.</summary>
    public static string? BalanceSuffix(ABTesting abTesting) => BaseStatsSuffix(abTesting) ?? abTesting.Ftue3.BalanceSuffix;

    /// <summary>The variant of the monsters' base stats, which only one of the two balance tests changes.</summary>
    public static string? BaseStatsSuffix(ABTesting abTesting) => abTesting.Balance10k.BalanceSuffix;

    /// <summary>The members in table order, the boss last.</summary>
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

    /// <summary>The squad ready to fight, under new ids.</summary>
    public static List<Enemy> GenerateMonstersSquad(string squadKey, ABTesting abTesting, IdGenerator idGenerator, IStuff stuff) =>
    [
        .. GetMonstersParams(squadKey, abTesting, stuff)
            .Select(member => new Enemy(stuff, member.Params, abTesting, idGenerator.GenerateMonsterId(), member.IsBoss)),
    ];
}
