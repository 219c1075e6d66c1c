namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Locks all below it while a window covers the screen. Nothing greys: the designer goes on reading what is there.</summary>
public sealed class CoveredView : BaseBindableBehaviour
{
    private CanvasGroup group = null!;

    [Inject]
    public void Initialize(IReadOnlyNestedStateMachine windows)
    {
        windows.OnStateChanged += Lock;
        OnUnbind(() => windows.OnStateChanged -= Lock);
    }

    private void Lock(Type? from, Type to, Args? args) => group.Interactable = to.IsAssignableTo(typeof(IEntryState));
}
