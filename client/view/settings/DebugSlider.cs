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
}
