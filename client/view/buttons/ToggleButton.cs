namespace Brassfold.Common.View;

/// <summary>A button that shows a value of the model. A click changes nothing by itself.</summary>
public class ToggleButton : Button
{
    [SetByCode]
    private IReadOnlyModelItem<bool>? isOn;

    public void Initialize(IReadOnlyModelItem<bool> isOn)
    {
        ArgumentNullException.ThrowIfNull(isOn);
        this.isOn?.Unbind(OnIsOnChanged);
        this.isOn = isOn;
        isOn.Bind(OnIsOnChanged, invokeOnStart: true);
    }

    /// <summary>The layout says by its state "on" what the value looks like.</summary>
    protected virtual void OnIsOnChanged(bool value) => IsChosen = value;

    protected override void OnDestroyed() => isOn?.Unbind(OnIsOnChanged);

    /// <summary>One that never came into sight was bound all the same, and would keep its whole scene alive.</summary>
    protected override void OnDiscarded() => OnDestroyed();
}
