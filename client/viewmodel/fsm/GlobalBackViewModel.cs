namespace Brassfold.Cinderlot.ViewModel;

public interface IGlobalBackViewModel
{
    void Back();
}

/// <summary>The back key. A window that cannot be closed ignores it.</summary>
public sealed class GlobalBackViewModel(INestedStateMachine windows) : IGlobalBackViewModel
{
    public void Back() => windows.Event(ClosableState.CloseButton, requireTransition: false);
}
