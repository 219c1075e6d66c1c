/*
 * Presents the single integer flag of the wrapped node as two independent switches, one for access
 * and one for visibility. Data flows in once, when ReadInitialFlag takes the stored flag and
 * unbinds itself. After that it flows only out: each setter changes its switch, and WriteFlag
 * combines both into a new flag.
 */
namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Unlocks, locks, shows or hides a location, or unlocks all locations.</summary>
public interface IUnlockLocationNode : INode
{
    IReadOnlyModelItem<string?> LocationID { get; }
    IReadOnlyModelItem<bool> IsUnlocked { get; }
    IReadOnlyModelItem<bool> IsVisible { get; }

    void SetLocationID(string? id);
    void SetUnlocked(bool unlocked);
    void SetVisible(bool visible);
}

public sealed class UnlockLocationNode : Node, IUnlockLocationNode
{
    private readonly Quests.IUnlockLocationNode target;
    private readonly ModelItem<bool> isUnlocked = new(true);
    private readonly ModelItem<bool> isVisible = new(true);

    public UnlockLocationNode(Quests.IUnlockLocationNode target) : base(target)
    {
        this.target = target;
        target.LocationFlag.Bind(ReadInitialFlag);
    }

    public IReadOnlyModelItem<string?> LocationID => target.EntityID;
    public IReadOnlyModelItem<bool> IsUnlocked => isUnlocked;
    public IReadOnlyModelItem<bool> IsVisible => isVisible;

    public void SetLocationID(string? id) => target.EntityID.Set(id);

    public void SetUnlocked(bool unlocked)
    {
        // The switch is set first because WriteFlag reads both switches.
        isUnlocked.Set(unlocked);
        WriteFlag();
    }

    public void SetVisible(bool visible)
    {
        isVisible.Set(visible);
        WriteFlag();
    }

    /// <summary>Sets the two switches to the value from the file. Later, the value changes only if the user changes a switch.</summary>
    private void ReadInitialFlag(int flag)
    {
        // A flag of 0 leaves both switches at their default of true.
        if (flag != 0)
        {
            isUnlocked.Set(((LocationFlag)flag).HasFlag(LocationFlag.Unlock));
            isVisible.Set(((LocationFlag)flag).HasFlag(LocationFlag.Visible));
        }
        target.LocationFlag.Unbind(ReadInitialFlag);
    }

    private void WriteFlag()
    {
        // One flag of each pair is always written, so a locked but visible location gives Lock |
        // Visible, and changing one switch keeps the other.
        LocationFlag access = isUnlocked.Value ? LocationFlag.Unlock : LocationFlag.Lock;
        LocationFlag visibility = isVisible.Value ? LocationFlag.Visible : LocationFlag.Hidden;
        target.SetCount((int)(access | visibility));
    }
}
