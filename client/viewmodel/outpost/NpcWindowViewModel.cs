using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Avanpost;

namespace Brassfold.Cinderlot.ViewModel.Avanpost;

public interface IWindowNpcViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<INpcViewModel> Npcs { get; }
    void BackButtonPressed();
}

/// <summary>View-model of the list of people at the outpost.</summary>
public sealed class NpcWindowViewModel : NestedStateMachineViewModel<INpcState>, IWindowNpcViewModel
{
    private readonly INestedStateMachine windows;

    public NpcWindowViewModel(INestedStateMachine windows, INpcWindowModel people, INewNotificationProvider markers) : base(windows)
    {
        this.windows = windows;
        Npcs = Own(new MirroredList<INpcModel, NpcViewModel>(people.Npcs, npc => new(npc, markers))).Items;
    }

    public IReadOnlyModelItemList<INpcViewModel> Npcs { get; }

    public void BackButtonPressed() => windows.Event(ClosableState.CloseButton);
}
