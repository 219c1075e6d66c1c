namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the levels of the shopkeeper, who climbs them one by one.</summary>
public sealed class ShopShopKeeperReceiver() : FileReceiver<ShopShopKeeperTable>("ShopShopKeeper.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        (int Level, int Experience) below = (0, -1);
        foreach (ShopShopKeeperTable row in Items.OrderBy(row => row.Level))
        {
            // The shop always shows what the next level brings, so a player who came to a gap could not log in again.
            if (row.Level != below.Level + 1)
                AddError(row.At(nameof(row.Level)), $"Shopkeeper level {row.Level} does not follow {below.Level}. ");
            if (row.Experience <= below.Experience || (row.Level == 1 && row.Experience != 0))
                AddError(row.At(nameof(row.Experience)), $"Shopkeeper level {row.Level} cannot begin at experience {row.Experience}. ");
            below = (row.Level, row.Experience);
        }
    }
}
