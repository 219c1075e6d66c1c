using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

namespace Brassfold.Cinderlot.ViewModel.Avanpost;

public interface IFactionsWindowViewModel : IInteractableViewModel
{
    LevelContainerWithBonuses FameLevel { get; }
    IReadOnlyModelItemList<IFactionInfo> Factions { get; }
    void BackButtonPressed();
}

/// <summary>The player's fame, and his standing with each faction.</summary>
public sealed class FactionsWindowViewModel(INestedStateMachine windows, IAvanpostModel avanpost)
    : NestedStateMachineViewModel<IFactionsState>(windows), IFactionsWindowViewModel
{
    public LevelContainerWithBonuses FameLevel => avanpost.FameLevel;

    public IReadOnlyModelItemList<IFactionInfo> Factions => avanpost.Factions;

    public void BackButtonPressed() => windows.Event(ClosableState.CloseButton);
}
