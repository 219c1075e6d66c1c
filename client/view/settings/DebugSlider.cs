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

    /// <summary>An arrow key counts as moving and releasing the slider.</summary>
    protected override bool OnKey(KeyStroke stroke)
    {
        bool isTaken = base.OnKey(stroke);
        if (isTaken) PointerUp?.Invoke(Value);
        return isTaken;
    }
}
