using Brassfold.Cinderlot.Model.Fsm.RateUs;

namespace Brassfold.Cinderlot.ViewModel.RateUs;

public interface IRateUsWindowViewModel : IInteractableViewModel
{
    void MaybeLaterButtonClicked();
    void RateUsButtonClicked();
}

/// <summary>Asks for a rating; either answer closes the window.</summary>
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
