namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Disables the controls below an open window. Their colours do not change, so the content stays readable.</summary>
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
