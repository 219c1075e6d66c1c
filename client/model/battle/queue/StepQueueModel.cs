/*
 * Keeps one list of queue entries, several per creature, sorted so that the entry whose turn comes
 * next stands first. InitQueue fills it, SelectActiveCreature takes its front, and HandleStep
 * drops the dead, sorts again and raises the event for UpdateQueueViewState, which calls
 * UpdateViewInvoke. The published values pass this same list instance, not a copy, so readers see
 * later changes to it.
 */
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>Predicts the order of the next turns of all living creatures.</summary>
public sealed class StepQueueModel(INestedStateMachine windows) : IStepQueueModel, IStepQueueModelInternal
{
    /// <summary>
    /// Entries per creature: three creatures give 3 * 4 = 12 entries.
    /// </summary>
    public const int LOOP_COUNT = 4;

    private readonly List<IQueueCreatureModel> queueCreatures = [];
    private readonly List<IQueueCreatureModel> deadCreatures = [];
    private readonly ModelItem<IQueueCreatureModel?> currentActiveCreature = new(null);
    private readonly ModelItem<bool> pointerVisibility = new(false);
    private readonly ModelItem<decimal> pointerPositionInQueue = new(0);
    private readonly ModelItemWithoutCheck<IReadOnlyList<IQueueCreatureModel>?> startup = new(null);
    private readonly ModelItemWithoutCheck<IReadOnlyList<IQueueCreatureModel>?> updateView = new(null);
    private readonly ModelItemWithoutCheck<IReadOnlyList<IQueueCreatureModel>?> firstUpdateView = new(null);

    public IReadOnlyList<IQueueCreatureModel> DeadCreatures => deadCreatures;
    public IReadOnlyModelItem<IQueueCreatureModel?> CurrentActiveCreature => currentActiveCreature;
    public IReadOnlyModelItem<bool> PointerVisibility => pointerVisibility;
    public IReadOnlyModelItem<decimal> PointerPositionInQueue => pointerPositionInQueue;
    public IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> Startup => startup;
    public IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> UpdateView => updateView;
    public IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> FirstUpdateView => firstUpdateView;
    public StepQueueConstants Constants { get; private set; }

    public void SetConstants(StepQueueConstants constants) => Constants = constants;

    public void InitQueue(IReadOnlyList<IFighterModel> creatures)
    {
        deadCreatures.Clear();
        pointerVisibility.Set(false);
        ResetActiveCreature();

        queueCreatures.Clear();
        for (int round = 0; round < LOOP_COUNT; round++)
        {
            // The running count numbers the entries across rounds: with three creatures, the
            // second one gets 1 in round 0 and 4 in round 1.
            foreach (IFighterModel creature in creatures)
                queueCreatures.Add(new QueueCreatureModel(creature, (ulong)queueCreatures.Count, round));
        }

        // Listeners of startup get the entries still unsorted, round by round; those of
        // firstUpdateView get them sorted.
        startup.Set(queueCreatures);
        Sort();
        firstUpdateView.Set(queueCreatures);
    }

    /// <summary>
    /// Throws if the queue is empty, so InitQueue must have run with at least one creature.
    /// </summary>
    public void SelectActiveCreature() => currentActiveCreature.Set(queueCreatures[0]);

    public void ResetActiveCreature() => currentActiveCreature.Set(null);

    public void ShowPointer(decimal actionsCount)
    {
        pointerPositionInQueue.Set(actionsCount);
        pointerVisibility.Set(true);
    }

    public void HandleStep()
    {
        pointerVisibility.Set(false);

        deadCreatures.Clear();
        // Must come before RemoveAll, which deletes these entries from the queue. A dead creature
        // appears here once per entry.
        deadCreatures.AddRange(queueCreatures.Where(IsDead));
        queueCreatures.RemoveAll(IsDead);
        Sort();

        // CharInfoInBattleState uses this event to change the state to which it returns when its
        // window closes.
        windows.Event(BattleEntryState.ToUpdateQueueState, requireTransition: false);
    }

    public void UpdateViewInvoke() => updateView.Set(queueCreatures);

    public void ClearData()
    {
        startup.Set(null);
        updateView.Set(null);
        firstUpdateView.Set(null);
    }

    private static bool IsDead(IQueueCreatureModel entry) => !entry.CurrentCreature.IsAlive.Value;

    private void Sort()
    {
        // The query reads queueCreatures lazily, so its result must be in an array before the list
        // is cleared. The sort is stable: at equal keys heroes come first, and remaining ties keep
        // their previous order.
        IQueueCreatureModel[] sorted =
        [
            .. queueCreatures
                .OrderBy(entry => TurnOrder.Key(entry.CurrentCreature, entry.ActivePoints))
                .ThenByDescending(entry => entry.CurrentCreature is IFightHeroCreatureModel),
        ];
        queueCreatures.Clear();
        queueCreatures.AddRange(sorted);
    }
}
