using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

namespace Brassfold.Cinderlot.ViewModel.Avanpost;

public interface IFactionsWindowViewModel : IInteractableViewModel
{
    LevelContainerWithBonuses FameLevel { get; }
    IReadOnlyModelItemList<IFactionInfo> Factions { get; }
    void BackButtonPressed();
}

/// <summary>View-model of the window with the player's fame and his reputation with the factions.</summary>
public sealed class FactionsWindowViewModel(INestedStateMachine windows, IAvanpostModel avanpost)
    : NestedStateMachineViewModel<IFactionsState>(windows), IFactionsWindowViewModel
{
    public LevelContainerWithBonuses FameLevel => avanpost.FameLevel;

    public IReadOnlyModelItemList<IFactionInfo> Factions => avanpost.Factions;

    public void BackButtonPressed() => windows.Event(ClosableState.CloseButton);
}
