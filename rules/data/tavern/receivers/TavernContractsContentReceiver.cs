namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads which appearances the recruits from contracts can have, and checks that these appearances exist.</summary>
public sealed class TavernContractsContentReceiver() : FileReceiver<TavernContractsContentMap>("TavernContractsContent.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (TavernContractsContentMap row in Items)
        {
            if (row.Key == "") AddError(row.At(nameof(row.Key)), "Empty Key found");
            if (row.AppearanceKey == "") AddError(row.At(nameof(row.AppearanceKey)), "AppearanceKey is empty");
            if (row.Weight < 0) AddError(row.At(nameof(row.Weight)), "Weight must be zero or positive");
            if (!stuff.Get<CharacterAppearance>().Has(row.AppearanceKey))
                AddError(row.At(nameof(row.AppearanceKey)), $"{row.AppearanceKey} not found in CharacterAppearance");
        }
    }
}
