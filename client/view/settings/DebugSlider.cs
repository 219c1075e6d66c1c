namespace Brassfold.Cinderlot.View.Settings;

/// <summary>A slider that also reports its value when the player releases it.</summary>
public sealed class DebugSlider : Slider
{
    public event Action<float>? PointerUp;

    public override void OnPointerUp(PointerEvent? pointer)
    {
        base.OnPointerUp(pointer);
        PointerUp?.Invoke(Value);
    }

    /// <summary>Handles an arrow key as if the player had moved and released the slider.</summary>
    protected override bool OnKey(KeyStroke stroke)
    {
        bool isTaken = base.OnKey(stroke);
        if (isTaken) PointerUp?.Invoke(Value);
        return isTaken;
    }
}
