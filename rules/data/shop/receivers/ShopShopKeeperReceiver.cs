namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the levels of the shopkeeper. Each level requires more experience than the previous one.</summary>
public sealed class ShopShopKeeperReceiver() : FileReceiver<ShopShopKeeperTable>("ShopShopKeeper.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        int below = -1;
        foreach (ShopShopKeeperTable row in Items.OrderBy(row => row.Level))
        {
            if (row.Experience <= below || (row.Level == 1 && row.Experience != 0))
            {
                AddBuildError(
                    row.At(nameof(row.Experience)), $"Shopkeeper level {row.Level} cannot start at experience {row.Experience}. ");
            }
            below = row.Experience;
        }

        foreach (ShopShopKeeperTable row in Items.Where(row => row.BonusType == VendorBonus.HardGainIncrease))
            AddWarning(row.At(nameof(row.BonusType)), $"{row.BonusType} has no effect: ShopReal.csv defines what players get. ");
    }
}
