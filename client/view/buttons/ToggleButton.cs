namespace Brassfold.Common.View;

/// <summary>A button that is switched on and off by an observable value. A click does not switch the button directly.</summary>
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

    /// <summary>Shows the new value. By default, switches between the two designs that the layout defines for the button.</summary>
    protected virtual void OnIsOnChanged(bool value) => IsChosen = value;

    protected override void OnDestroyed() => isOn?.Unbind(OnIsOnChanged);

    /// <summary>Removes the binding of a button that was never active. Otherwise, it would keep the whole scene in memory.</summary>
    protected override void OnDiscarded() => OnDestroyed();
}
