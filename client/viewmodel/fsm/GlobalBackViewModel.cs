namespace Brassfold.Cinderlot.ViewModel;

public interface IGlobalBackViewModel
{
    void Back();
}

/// <summary>View-model of the back key. Windows that cannot be closed ignore it.</summary>
public sealed class GlobalBackViewModel(INestedStateMachine windows) : IGlobalBackViewModel
{
    public void Back() => windows.Event(ClosableState.CloseButton, requireTransition: false);
}
