namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads a table of monsters' base stats. A monster without endurance has no health, and players could not finish a battle against it.
/// </summary>
public abstract class MonsterBaseParamBaseReceiver(string fileName, bool isAlternative)
    : FileReceiver<StuffMonsterBaseParam>(fileName, isAlternative)
{
    protected override void ValidateRules(IStuff stuff)
    {
        // Each monster multiplies these stats. If one is missing, all battles and the login during a battle would fail.
        IEnumerable<StatType> multiplied = stuff.Get<MonsterParamTable>().SelectMany(monster => monster.Multipliers.Keys).Distinct();
        foreach (StatType stat in multiplied.Where(stat => Items.Any(row => !row.Stats.ContainsKey(stat))))
            AddBuildError(new Place(FileName, Line: 1, $"Stat{stat}"), "the column is missing");

        foreach (StuffMonsterBaseParam row in Items)
        {
            if (row.Stats.TryGetValue(StatType.Endurance, out int endurance) && endurance <= 0)
                AddBuildError(row.At("StatEndurance"), $"Monster '{row.Key}' has no endurance. ");
        }
    }
}

public sealed class MonsterBaseParamReceiver() : MonsterBaseParamBaseReceiver("MonsterBaseParam.csv", isAlternative: false);

public sealed class MonsterBaseParam10kReceiver()
    : MonsterBaseParamBaseReceiver("MonsterBaseParam_10k_balance.csv", isAlternative: true);
