namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A destination for expeditions, with its state for this player.</summary>
public sealed class Location(string key, int travelCost, int movementCost, IReadOnlyList<string> factions, bool isLocked, bool isHidden)
{
    public string Key => key;

    /// <summary>The amount of fuel needed to drive to the location.</summary>
    public int TravelCost => travelCost;

    /// <summary>The amount of fuel for one step on the map, without the effect of the engine.</summary>
    public int MovementCost => movementCost;

    /// <summary>The factions of the monsters in the location.</summary>
    public IReadOnlyList<string> Factions => factions;

    public bool IsLocked { get; set; } = isLocked;

    public bool IsHidden { get; set; } = isHidden;

    public void SetUnlocked(bool unlocked) => IsLocked = !unlocked;

    public void SetVisible(bool visible) => IsHidden = !visible;

    public LocationFlag GetFlag() =>
        (IsLocked ? LocationFlag.Lock : LocationFlag.Unlock) | (IsHidden ? LocationFlag.Hidden : LocationFlag.Visible);

    /// <summary>
    /// Sets whether the location is locked and whether it is hidden. Without the flag <c>Lock</c>, it is unlocked, and without the flag
    /// <c>Hidden</c>, it is visible.
    /// </summary>
    public void UpdateLocationStatus(LocationFlag flags)
    {
        IsLocked = flags.HasFlag(LocationFlag.Lock);
        IsHidden = flags.HasFlag(LocationFlag.Hidden);
    }
}
