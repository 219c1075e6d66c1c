using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Workshop;

public interface IBlacksmithInfoWindowModel
{
    IReadOnlyModelItem<int> Level { get; }
    IReadOnlyModelItem<float> LevelProgress { get; }
    IReadOnlyModelItem<bool> IsMaxLevel { get; }
    IReadOnlyModelItemList<IReadOnlyStat> Bonuses { get; }
    IReadOnlyModelItem<IReadOnlyStat?> NextBonus { get; }

    void Close();
}

/// <summary>The blacksmith's level, his bonuses, and the bonus of his next level.</summary>
public sealed class BlacksmithInfoWindowModel(INestedStateMachine windows, IWorkshopModel workshop) : IBlacksmithInfoWindowModel
{
    public IReadOnlyModelItem<int> Level => workshop.BlacksmithLevel;
    public IReadOnlyModelItem<float> LevelProgress => workshop.BlacksmithLevelProgress;
    public IReadOnlyModelItem<bool> IsMaxLevel => workshop.IsBlacksmithMaxLevel;
    public IReadOnlyModelItemList<IReadOnlyStat> Bonuses => workshop.BlacksmithBonuses;
    public IReadOnlyModelItem<IReadOnlyStat?> NextBonus => workshop.NextBlacksmithBonus;

    public void Close() => windows.Event(ClosableState.CloseButton);
}
