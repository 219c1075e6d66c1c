namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads a table of monsters. Each needs existing base stats and valid factors.</summary>
public abstract class MonsterParamBaseReceiver(string fileName, bool isAlternative, string? baseStatsSuffix = null)
    : FileReceiver<MonsterParamTable>(fileName, isAlternative)
{
    protected override void ValidateRules(IStuff stuff)
    {
        Table<StuffMonsterBaseParam> bases = stuff.Get<StuffMonsterBaseParam>(baseStatsSuffix);
        foreach (MonsterParamTable row in Items)
        {
            if (!bases.Has(row.Base)) AddBuildError(row.At(nameof(row.Base)), $"there is no \"{row.Base}\" in {bases.FileName}");

            foreach ((StatType type, decimal multiplier) in row.Multipliers)
            {
                if (multiplier < 0 || (multiplier == 0 && type == StatType.Endurance))
                    AddBuildError(row.At($"Multi{type}"), $"The {type} of a monster cannot be multiplied by {multiplier}. ");
            }
        }
    }
}

public sealed class MonsterParamReceiver() : MonsterParamBaseReceiver("MonsterFinallParam.csv", isAlternative: false);

public sealed class MonsterParam10kReceiver()
    : MonsterParamBaseReceiver("MonsterFinallParam_10k_balance.csv", isAlternative: true, baseStatsSuffix: "10k_balance");

public sealed class MonsterParamReceiverFtue3()
    : MonsterParamBaseReceiver("MonsterFinallParam_tutorial_ftue_3.csv", isAlternative: true);
