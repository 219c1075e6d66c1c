namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the resources on sale, whose amounts and prices follow the manor's stores.</summary>
public sealed class ShopResourcesReceiver() : FileReceiver<ShopResourcesTable>("ShopResources.csv")
{
    // Arena energy lies in no such store. The shop would fail whenever a refill drew it.
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (ShopResourcesTable row in Items)
        {
            if (!stuff.Get<StuffBarrackStorage>().Any(level => level.Capacity.ContainsKey(row.ResourceType)))
                AddFlaw(row.At(nameof(row.ResourceType)), $"The manor has no store for {row.ResourceType}, so the shop cannot sell it. ");
        }
    }
}
