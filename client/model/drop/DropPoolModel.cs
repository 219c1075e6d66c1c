using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Drop;

public interface IDropPoolModel
{
    IReadOnlyModelItem<IChestItem?> Chest { get; }
    bool InfoStackIsEmpty { get; }

    void ShowDropPool(IChestItem chest);

    /// <summary>
    /// Removes the latest chest from the history. <see cref="Chest"/> stays set, so that the window of this chest can be shown again.
    /// </summary>
    void ResetPool();

    void ShowPreviousDropPool();
}

/// <summary>
/// Remembers the chests whose contents the player is looking at. Each chest is one of the possible drops of the previous one.
/// </summary>
public sealed class DropPoolModel : IDropPoolModel
{
    private readonly ModelItem<IChestItem?> shown = new(null);
    private readonly Stack<IChestItem> shownPools = [];

    public IReadOnlyModelItem<IChestItem?> Chest => shown;

    public bool InfoStackIsEmpty => shownPools.Count == 0;

    public void ShowDropPool(IChestItem chest)
    {
        shown.Set(chest);
        shownPools.Push(chest);
    }

    public void ResetPool()
    {
        if (!shownPools.TryPop(out _)) throw new ArgumentOutOfRangeException(null, "no drop pools to reset");
    }

    public void ShowPreviousDropPool() =>
        shown.Set(shownPools.TryPeek(out IChestItem? top) ? top : throw new ArgumentOutOfRangeException(null, "no drop pools to show"));
}
