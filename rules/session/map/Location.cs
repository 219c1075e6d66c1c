namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A place to which expeditions go, as far as this player knows it.</summary>
public sealed class Location(string key, int travelCost, int movementCost, IReadOnlyList<string> factions, bool isLocked, bool isHidden)
{
    public string Key => key;

    /// <summary>The fuel that the trip there burns.</summary>
    public int TravelCost => travelCost;

    /// <summary>The fuel for one step on its map, before the engine is counted.</summary>
    public int MovementCost => movementCost;

    /// <summary>The factions of its monsters.</summary>
    public IReadOnlyList<string> Factions => factions;

    public bool IsLocked { get; set; } = isLocked;

    public bool IsHidden { get; set; } = isHidden;

    public void SetUnlocked(bool unlocked) => IsLocked = !unlocked;

    public void SetVisible(bool visible) => IsHidden = !visible;

    public LocationFlag GetFlag() =>
        (IsLocked ? LocationFlag.Lock : LocationFlag.Unlock) | (IsHidden ? LocationFlag.Hidden : LocationFlag.Visible);

    /// <summary>Takes over both states: what the flags do not lock is unlocked, what they do not hide is shown.</summary>
    public void UpdateLocationStatus(LocationFlag flags)
    {
        IsLocked = flags.HasFlag(LocationFlag.Lock);
        IsHidden = flags.HasFlag(LocationFlag.Hidden);
    }
}
