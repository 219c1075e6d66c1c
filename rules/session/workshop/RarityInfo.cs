namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>Whether equipment of a rarity can be crafted, and the workshop level that unlocks it.</summary>
public sealed class RarityInfo(RarityEnum rarity, bool isUnlocked, int unlockLevel)
{
    public RarityEnum Rarity => rarity;

    public bool IsUnlocked { get; set; } = isUnlocked;

    public int UnlockLevel => unlockLevel;
}
