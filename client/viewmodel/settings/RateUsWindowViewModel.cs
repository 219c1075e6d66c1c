using Brassfold.Cinderlot.Model.Fsm.RateUs;

namespace Brassfold.Cinderlot.ViewModel.RateUs;

public interface IRateUsWindowViewModel : IInteractableViewModel
{
    void MaybeLaterButtonClicked();
    void RateUsButtonClicked();
}

/// <summary>View-model of the window that asks the player to rate the game. Both buttons close the window.</summary>
public sealed class RateUsWindowViewModel(INestedStateMachine windows, IRateUsModel model)
    : NestedStateMachineViewModel<IRateUsState>(windows), IRateUsWindowViewModel
{
    public void MaybeLaterButtonClicked() => windows.Event(ClosableState.CloseButton);

    public void RateUsButtonClicked()
    {
        model.RateUsButtonClicked();
        windows.Event(ClosableState.CloseButton);
    }
}
