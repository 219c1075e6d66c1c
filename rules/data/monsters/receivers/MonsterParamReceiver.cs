namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads a table of monsters and checks them by building them as a battle would.</summary>
public abstract class MonsterParamBaseReceiver(string fileName, bool isAlternative, string? baseStatsSuffix = null)
    : FileReceiver<MonsterParamTable>(fileName, isAlternative)
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (MonsterParamTable row in Items)
            TryBuild(row.At(nameof(row.Key)), () => _ = new Enemy(stuff, row, baseStatsSuffix, id: 1, isBoss: false));
    }
}

public sealed class MonsterParamReceiver() : MonsterParamBaseReceiver("MonsterFinallParam.csv", isAlternative: false);

public sealed class MonsterParam10kReceiver()
    : MonsterParamBaseReceiver("MonsterFinallParam_10k_balance.csv", isAlternative: true, baseStatsSuffix: "10k_balance");

public sealed class MonsterParamReceiverFtue3()
    : MonsterParamBaseReceiver("MonsterFinallParam_tutorial_ftue_3.csv", isAlternative: true);
