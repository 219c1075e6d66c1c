namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>The result of using a recipe: an item or a car upgrade.</summary>
public abstract class Product;

/// <summary>A product that increases one stat of all cars to its next level.</summary>
public sealed class CarUpgradeProduct(string upgradeKey, CarStatsEnum upgradeType, int upgradeLevel, int upgradeAmount) : Product
{
    public string UpgradeKey { get; } = !string.IsNullOrEmpty(upgradeKey) ? upgradeKey : throw new ArgumentException(nameof(upgradeKey));

    public CarStatsEnum UpgradeType => upgradeType;

    public int UpgradeLevel => upgradeLevel;

    public int UpgradeAmount => upgradeAmount;
}
