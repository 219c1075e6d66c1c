namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads a table of monster squads. A squad must fit on the battlefield and consist of existing monsters.</summary>
/// <remarks>
/// Each receiver validates the squads of the main table. Hosts check alternative tables only for duplicate keys. The build also checks that
/// an alternative table contains all squads of the main table, and that their monsters exist.
/// </remarks>
public abstract class MonsterSquadBaseReceiver(string fileName, bool isAlternative)
    : FileReceiver<MonsterSquadTable>(fileName, isAlternative)
{
    /// <summary>The balance test that uses this alternative table. Null for the main table.</summary>
    protected virtual string? BalanceTest => null;

    protected override void ValidateRules(IStuff stuff)
    {
        foreach (MonsterSquadTable squad in stuff.Get<MonsterSquadTable>())
        {
            Place members = squad.At(nameof(squad.Monsters));
            int count = squad.Monsters.Count;
            if (squad.Boss != "" && count is not (0 or 2))
                AddError(members, $"Wrong monsters count with boss in squad '{squad.Key}'. You have {count}, need 0 or 2. ");
            if (count == 0 && squad.Boss == "") AddBuildError(members, $"Squad '{squad.Key}' has no monsters. ");
            if (count > Squads.Size) AddError(members, $"Monster in squad '{squad.Key}' more than {Squads.Size}. ");

            foreach (string monster in squad.Monsters)
                RequireMonster(monster, members, stuff);
            if (squad.Boss != "") RequireMonster(squad.Boss, squad.At(nameof(squad.Boss)), stuff);
        }

        if (BalanceTest is { } test) RequireSquadsOfMainTable(stuff, stuff.Get<MonsterParamTable>(test));
    }

    // The players of a balance test meet the same squads as all others. If a squad or one of its monsters is missing in the tables of the
    // test, they cannot fight it.
    private void RequireSquadsOfMainTable(IStuff stuff, Table<MonsterParamTable> monsters)
    {
        Table<MonsterSquadTable> main = stuff.Get<MonsterSquadTable>();
        foreach (string key in main.Select(squad => squad.Key))
        {
            if (Items.Find(key) is not { } squad)
            {
                AddBuildError(
                    new Place(FileName, Line: 1, nameof(squad.Key)),
                    $"{key} is missing. The players of this balance test meet all squads of {main.FileName}. ");
                continue;
            }

            string[] missing = [.. squad.Monsters.Append(squad.Boss).Where(monster => monster != "" && !monsters.Has(monster)).Distinct()];
            if (missing.Length > 0)
                AddBuildError(squad.At(nameof(squad.Monsters)), $"{monsters.FileName} has no {string.Join(", ", missing)}. ");
        }
    }

    private void RequireMonster(string key, Place place, IStuff stuff)
    {
        if (!stuff.Get<MonsterParamTable>().Has(key)) AddError(place, $"No one enemy with key {key} in Table MonsterFinallParam");
    }
}

public sealed class MonsterSquadReceiver() : MonsterSquadBaseReceiver("MonsterSquad.csv", isAlternative: false);

public sealed class MonsterSquad10kReceiver() : MonsterSquadBaseReceiver("MonsterSquad_10k_balance.csv", isAlternative: true)
{
    protected override string BalanceTest => "10k_balance";
}

public sealed class MonsterSquadReceiverFtue3() : MonsterSquadBaseReceiver("MonsterSquad_tutorial_ftue_3.csv", isAlternative: true)
{
    protected override string BalanceTest => "tutorial_ftue_3";
}
