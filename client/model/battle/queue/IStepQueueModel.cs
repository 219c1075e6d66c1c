namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>
/// Predicts the order in which the creatures act. <see cref="Startup"/>, <see cref="FirstUpdateView"/> and <see cref="UpdateView"/> all
/// contain this list, but notify their listeners at different times: before the first sorting, after it, and when the portraits must move.
/// All three are null between battles.
/// </summary>
public interface IStepQueueModel
{
    /// <summary>The entries that were removed after the last turn, because their creatures had died.</summary>
    IReadOnlyList<IQueueCreatureModel> DeadCreatures { get; }

    IReadOnlyModelItem<IQueueCreatureModel?> CurrentActiveCreature { get; }
    IReadOnlyModelItem<bool> PointerVisibility { get; }

    /// <summary>How many action points the active creature would have after using the selected skill.</summary>
    IReadOnlyModelItem<decimal> PointerPositionInQueue { get; }

    IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> Startup { get; }
    IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> UpdateView { get; }
    IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> FirstUpdateView { get; }

    void SelectActiveCreature();

    void InitQueue(IReadOnlyList<IFighterModel> creatures);

    /// <summary>Sorts the queue after a turn and starts the state that shows the new order.</summary>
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

/// <summary>Durations for the animation of the portraits in the queue, in seconds. The server sends them.</summary>
/// <remarks>Part of the public API. The game itself does not use them.</remarks>
public readonly record struct StepQueueConstants(
    float DeadHeroIconsAnimationDelay,
    float MoveHeroIconsToQueueEndDelay,
    float MarkingIconsDelay,
    float FinalSortingDelay,
    float CreatureIconOffsetDuration);
