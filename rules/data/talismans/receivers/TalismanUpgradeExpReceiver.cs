namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads what talismans gain from items of each rarity. None may be missing.</summary>
public sealed class TalismanUpgradeExpReceiver() : FileReceiver<TalismanUpgradeExp>("TalismanUpgradeExp.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (RarityEnum rarity in ValidationHelper.Rarities.Where(rarity => !Items.Has(rarity)))
            AddFlaw($"TalismanUpgradeExp has no {rarity} items. ");
    }
}
