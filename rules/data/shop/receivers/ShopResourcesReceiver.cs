namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the offers of resources. Their amounts and prices depend on the level of the manor's storage.</summary>
public sealed class ShopResourcesReceiver() : FileReceiver<ShopResourcesTable>("ShopResources.csv")
{
    // Reports offers of resources that the manor cannot store, such as arena energy. The shop could not create such an offer.
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (ShopResourcesTable row in Items)
        {
            if (!stuff.Get<StuffBarrackStorage>().Any(level => level.Capacity.ContainsKey(row.ResourceType)))
            {
                AddBuildError(
                    row.At(nameof(row.ResourceType)), $"The shop cannot sell {row.ResourceType}: the manor has no storage for it. ");
            }
        }
    }
}
