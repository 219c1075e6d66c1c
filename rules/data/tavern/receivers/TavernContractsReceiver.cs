namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the contracts. Each needs at least one possible appearance.</summary>
public sealed class TavernContractsReceiver() : FileReceiver<TavernContracts>("TavernContracts.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (TavernContracts row in Items)
        {
            if (row.Key == "") AddError(row.At(nameof(row.Key)), "Empty Key found");
            if (row.Rarity == RarityEnum.None) AddError(row.At(nameof(row.Rarity)), $"{row.Rarity} is not valid value for Rarity");
            if (row.ContentKey == "") AddError(row.At(nameof(row.ContentKey)), "ContentKey is empty");
            if (row.SalvageSoft < 0) AddError(row.At(nameof(row.SalvageSoft)), "SalvageSoft must be zero or positive");
            if (row.GraphicsKey == "") AddError(row.At(nameof(row.GraphicsKey)), "GraphicsKey is empty");
            if (!stuff.Get<TavernContractsContentMap>().Has(row.ContentKey))
                AddError(row.At(nameof(row.ContentKey)), $"{row.ContentKey} not found in TavernContracts");
            else if (stuff.Get<TavernContractsContentMap>().WithKey(row.ContentKey).All(content => content.Weight < 1))
                AddBuildError(row.At(nameof(row.ContentKey)), $"{row.ContentKey} gives no recruit, because all its weights are 0. ");
        }
    }
}
