namespace Brassfold.Cinderlot.Model.Shop;

public interface IVendorModel
{
    IReadOnlyModelItem<int> Level { get; }

    /// <summary>The progress to the next level, from 0 to 1.</summary>
    IReadOnlyModelItem<float> LevelProgress { get; }

    IReadOnlyModelItemDictionary<VendorBonus, float> Bonuses { get; }
    IReadOnlyModelItem<KeyValuePair<VendorBonus, float>> NextBonus { get; }
    IReadOnlyModelItem<bool> IsMaxExperience { get; }
}

/// <summary>The level and the bonuses of the trader, as the server sends them at login and after each purchase for coins or gems.</summary>
public sealed record VendorData(
    int Level,
    float LevelProgress,
    IEnumerable<KeyValuePair<VendorBonus, float>> Bonuses,
    KeyValuePair<VendorBonus, float> NextBonus,
    bool IsMaxExperience);

/// <summary>The trader in the shop. His bonuses increase with the coins and gems that the player has spent on offers.</summary>
public sealed class VendorModel : IVendorModel
{
    private readonly ModelItem<int> level = new(0);
    private readonly ModelItem<float> levelProgress = new(0);
    private readonly ModelItemDictionary<VendorBonus, float> bonuses = new();
    private readonly ModelItem<KeyValuePair<VendorBonus, float>> nextBonus = new(new(VendorBonus.None, 0));
    private readonly ModelItem<bool> isMaxExperience = new(false);

    public IReadOnlyModelItem<int> Level => level;

    public IReadOnlyModelItem<float> LevelProgress => levelProgress;

    public IReadOnlyModelItemDictionary<VendorBonus, float> Bonuses => bonuses;

    public IReadOnlyModelItem<KeyValuePair<VendorBonus, float>> NextBonus => nextBonus;

    public IReadOnlyModelItem<bool> IsMaxExperience => isMaxExperience;

    public void Set(VendorData vendor)
    {
        levelProgress.Set(vendor.LevelProgress);
        level.Set(vendor.Level);
        isMaxExperience.Set(vendor.IsMaxExperience);
        bonuses.Set(vendor.Bonuses.ToDictionary());
        nextBonus.Set(vendor.NextBonus);
    }
}
