namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads a table of monster squads. A squad must fit on the battlefield and consist of existing monsters.</summary>
/// <remarks>Each receiver validates the squads of the main table. Alternative tables are only checked for duplicate keys.</remarks>
public abstract class MonsterSquadBaseReceiver(string fileName, bool isAlternative)
    : FileReceiver<MonsterSquadTable>(fileName, isAlternative)
{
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
    }

    private void RequireMonster(string key, Place place, IStuff stuff)
    {
        if (!stuff.Get<MonsterParamTable>().Has(key)) AddError(place, $"No one enemy with key {key} in Table MonsterFinallParam");
    }
}

public sealed class MonsterSquadReceiver() : MonsterSquadBaseReceiver("MonsterSquad.csv", isAlternative: false);

public sealed class MonsterSquad10kReceiver() : MonsterSquadBaseReceiver("MonsterSquad_10k_balance.csv", isAlternative: true);

public sealed class MonsterSquadReceiverFtue3() : MonsterSquadBaseReceiver("MonsterSquad_tutorial_ftue_3.csv", isAlternative: true);
