using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Drop;

public interface IDropPoolModel
{
    IReadOnlyModelItem<IChestItem?> Chest { get; }
    bool InfoStackIsEmpty { get; }

    void ShowDropPool(IChestItem chest);

    /// <summary>Closes the latest chest. <see cref="Chest"/> keeps it, so that its item window can be shown again.</summary>
    void ResetPool();

    void ShowPreviousDropPool();
}

/// <summary>The trail of chests that the player has looked into, one inside the other.</summary>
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
