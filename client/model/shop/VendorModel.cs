namespace Brassfold.Cinderlot.Model.Shop;

public interface IVendorModel
{
    IReadOnlyModelItem<int> Level { get; }

    /// <summary>From 0 to 1.</summary>
    IReadOnlyModelItem<float> LevelProgress { get; }

    IReadOnlyModelItemDictionary<VendorBonus, float> Bonuses { get; }
    IReadOnlyModelItem<KeyValuePair<VendorBonus, float>> NextBonus { get; }
    IReadOnlyModelItem<bool> IsMaxExperience { get; }
}

/// <summary>What the server says of the trader, at login and after each purchase.</summary>
public sealed record VendorData(
    int Level,
    float LevelProgress,
    IEnumerable<KeyValuePair<VendorBonus, float>> Bonuses,
    KeyValuePair<VendorBonus, float> NextBonus,
    bool IsMaxExperience);

/// <summary>The trader, whose bonuses grow with what the player has spent.</summary>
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
