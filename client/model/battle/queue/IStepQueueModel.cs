namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>Who acts next. The three lists are one, which is sorted in place; between battles they are null.</summary>
public interface IStepQueueModel
{
    /// <summary>The entries that the last turn has taken out of the queue.</summary>
    IReadOnlyList<IQueueCreatureModel> DeadCreatures { get; }

    IReadOnlyModelItem<IQueueCreatureModel?> CurrentActiveCreature { get; }
    IReadOnlyModelItem<bool> PointerVisibility { get; }

    /// <summary>The action points that the chosen skill would leave.</summary>
    IReadOnlyModelItem<decimal> PointerPositionInQueue { get; }

    IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> Startup { get; }
    IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> UpdateView { get; }
    IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> FirstUpdateView { get; }

    void SelectActiveCreature();

    void InitQueue(IReadOnlyList<IFighterModel> creatures);

    /// <summary>Sorts the queue anew after a turn, and moves the battle on to showing it.</summary>
    void HandleStep();

    void UpdateViewInvoke();

    void ResetActiveCreature();

    void ShowPointer(decimal actionsCount);

    void ClearData();
}

public interface IStepQueueModelInternal
{
    void SetConstants(StepQueueConstants constants);
}

/// <summary>The server's timings for the strip of portraits, in seconds.</summary>
public readonly record struct StepQueueConstants(
    float DeadHeroIconsAnimationDelay,
    float MoveHeroIconsToQueueEndDelay,
    float MarkingIconsDelay,
    float FinalSortingDelay,
    float CreatureIconOffsetDuration);
