namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>The shopkeeper. He gets experience when the player pays for offers with coins or gems. His level improves the offers.</summary>
public interface IVendor
{
    /// <summary>The sum of the bonuses of all levels that the vendor has reached.</summary>
    IReadOnlyDictionary<VendorBonus, float> Bonuses { get; }

    bool IsMaxExperience { get; }

    int Level { get; }

    float Experience { get; }

    void AddExperience(float amount, out Vendor.AddExperienceResult result);

    /// <summary>The vendor's progress towards the next level, from 0 to 1.</summary>
    float GetLevelProgress();

    KeyValuePair<VendorBonus, float> GetNextBonus();
}

/// <summary>Calculates the vendor's level and bonuses from his experience. Only the experience is saved.</summary>
public sealed class Vendor(float experience, StuffHelper stuffHelper) : IVendor
{
    public Vendor(StuffHelper stuffHelper) : this(0, stuffHelper)
    {
    }

    public float Experience { get; private set; } =
        experience >= 0 ? experience : throw new ArgumentOutOfRangeException(nameof(experience));

    public int MaxExperience => stuffHelper.GetMaxVendorExperience();

    public bool IsMaxExperience => Experience >= MaxExperience;

    public int Level => stuffHelper.GetVendorLevel(Experience);

    public IReadOnlyDictionary<VendorBonus, float> Bonuses => stuffHelper.GetVendorBonuses(Level);

    public void AddExperience(float amount, out AddExperienceResult result)
    {
        Experience = Math.Min(Experience + amount, MaxExperience);
        result = new AddExperienceResult(GetLevelProgress(), Level, IsMaxExperience, [.. Bonuses], GetNextBonus());
    }

    public float GetLevelProgress()
    {
        if (IsMaxExperience) return 1;

        float reached = stuffHelper.GetVendorLevelExperienceRequired(Level);
        float next = stuffHelper.GetVendorLevelExperienceRequired(Level + 1);
        return Mathf.Clamp01((Experience - reached) / (next - reached));
    }

    public KeyValuePair<VendorBonus, float> GetNextBonus() =>
        IsMaxExperience ? new(VendorBonus.None, 0) : stuffHelper.GetVendorBonus(Level + 1);

    /// <summary>The state of the vendor after a purchase.</summary>
    public readonly record struct AddExperienceResult(
        float LevelProgress,
        int Level,
        bool IsMaxExperience,
        IReadOnlyList<KeyValuePair<VendorBonus, float>> Bonuses,
        KeyValuePair<VendorBonus, float> NextBonus);
}
