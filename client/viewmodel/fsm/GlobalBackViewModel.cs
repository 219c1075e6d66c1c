namespace Brassfold.Cinderlot.ViewModel;

public interface IGlobalBackViewModel
{
    void Back();
}

/// <summary>View-model of the Escape key and of buttons with the same effect. Windows that cannot be closed ignore it.</summary>
public sealed class GlobalBackViewModel(INestedStateMachine windows) : IGlobalBackViewModel
{
    public void Back() => windows.Event(ClosableState.CloseButton, requireTransition: false);
}
