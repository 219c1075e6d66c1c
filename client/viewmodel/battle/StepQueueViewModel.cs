/*
 * Exposes the turn order of a battle to the view without keeping a copy of it. The properties of
 * StepQueueViewModel read through to the IStepQueueModel on each access, so a subscriber binds to
 * the model's own observable items and hears of changes directly from the model. The class itself
 * adds only the link to IFightState, through the base class that receives the nested state
 * machine.
 */
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Fsm.Battle;

namespace Brassfold.Cinderlot.ViewModel.Battle;

public interface IStepQueueViewModel : IInteractableViewModel
{
    /// <summary>
    /// Unlike the items below, this is a plain list, so its type offers no way to subscribe to
    /// changes.
    /// </summary>
    IReadOnlyList<IQueueCreatureModel> DeadCreatures { get; }
    IReadOnlyModelItem<IQueueCreatureModel?> CurrentActiveCreature { get; }
    IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> Startup { get; }
    IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> UpdateView { get; }
    IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> FirstUpdateView { get; }
    IReadOnlyModelItem<bool> PointerVisibility { get; }
    IReadOnlyModelItem<decimal> PointerPositionInQueue { get; }
}

/// <summary>View-model of the turn order, which is visible during the battle.</summary>
public sealed class StepQueueViewModel(IReadOnlyNestedStateMachine windows, IStepQueueModel queue)
    : NestedStateMachineViewModel<IFightState>(windows), IStepQueueViewModel
{
    public IReadOnlyList<IQueueCreatureModel> DeadCreatures => queue.DeadCreatures;
    public IReadOnlyModelItem<IQueueCreatureModel?> CurrentActiveCreature => queue.CurrentActiveCreature;
    public IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> Startup => queue.Startup;
    public IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> UpdateView => queue.UpdateView;
    public IReadOnlyModelItem<IReadOnlyList<IQueueCreatureModel>?> FirstUpdateView => queue.FirstUpdateView;
    public IReadOnlyModelItem<bool> PointerVisibility => queue.PointerVisibility;
    public IReadOnlyModelItem<decimal> PointerPositionInQueue => queue.PointerPositionInQueue;
}
