namespace Brassfold.Cinderlot.ViewModel;

/// <summary>
/// Handles a long press. The widget reports when it begins, continues and ends. It also reports when a short press begins.
/// </summary>
public interface IBaseHoldHandlerViewModel
{
    IReadOnlyModelItem<bool> HoldIsInteractive { get; }
    IReadOnlyModelItem<float> HoldTime { get; }
    float HoldTimeRequired { get; }

    void OnHoldBegin();
    void OnHold();
    void OnHoldEnd();
}

/// <summary>Runs an action when the player has pressed long enough.</summary>
public class BaseHoldHandlerViewModel : IBaseHoldHandlerViewModel, ICellContentBaseViewModel
{
    // Uses real time, because the length of a long press must not depend on the speed of the battle.
    private readonly TimeProvider clock = Stage.Current.TimeProvider;
    private readonly ModelItem<float> holdTime = new(0);
    private readonly Action? action;
    private DateTimeOffset? holdingSince;
    private bool actionInvoked;

    public BaseHoldHandlerViewModel(float holdTimeRequired, Action? action)
    {
        this.action = action;
        SetHoldTimeRequired(holdTimeRequired);
    }

    public virtual IReadOnlyModelItem<bool> HoldIsInteractive => throw new NotSupportedException();

    public IReadOnlyModelItem<float> HoldTime => holdTime;

    public float HoldTimeRequired { get; private set; }

    public void SetHoldTimeRequired(float time) =>
        HoldTimeRequired =
            time > 0 ? time : throw new ArgumentException($"holdTimeRequired must be more than 0. holdTimeRequired - {time}");

    public virtual void OnHoldBegin() => holdingSince = clock.GetUtcNow();

    public virtual void OnHold()
    {
        if (holdingSince is not { } start) return;

        holdTime.Set((float)(clock.GetUtcNow() - start).TotalSeconds);
        if (actionInvoked || holdTime.Value < HoldTimeRequired) return;

        actionInvoked = true;
        action?.Invoke();
    }

    public virtual void OnHoldEnd()
    {
        holdTime.Set(0);
        actionInvoked = false;
        holdingSince = null;
    }
}

/// <summary>Handles a long press on an item cell.</summary>
public class CellContentHoldHandlerViewModel(float holdTimeRequired, Action? action)
    : BaseHoldHandlerViewModel(holdTimeRequired, action), ICellContentHoldHandlerViewModel;
