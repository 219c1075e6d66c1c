namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the experience that talismans get for consuming items. Every rarity needs a row.</summary>
public sealed class TalismanUpgradeExpReceiver() : FileReceiver<TalismanUpgradeExp>("TalismanUpgradeExp.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (RarityEnum rarity in ValidationHelper.Rarities.Where(rarity => !Items.Has(rarity)))
            AddBuildError($"TalismanUpgradeExp has no {rarity} items. ");
    }
}
