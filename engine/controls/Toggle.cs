namespace Cinderlot.Engine.Ui;

/// <summary>A switch or check box, which each click turns on or off.</summary>
public class Toggle : Button
{
    public Signal<bool> OnValueChanged { get; } = new();

    public bool IsOn
    {
        get => IsChosen;
        set
        {
            if (IsChosen == value) return;
            IsChosen = value;
            OnValueChanged.Invoke(value);
        }
    }

    public void SetSilently(bool isOn) => IsChosen = isOn;

    public override void OnPointerClick(PointerEvent? pointer)
    {
        if (!IsInteractable) return;
        IsOn = !IsOn;
        OnClick.Invoke();
    }
}
