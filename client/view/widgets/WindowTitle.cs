namespace Brassfold.Cinderlot.View;

/// <summary>The title of a window. Toasts and counters, which appear above most windows, avoid its bar.</summary>
public sealed class WindowTitle : CustomBehaviour
{
    public RectTransform Bar => (RectTransform)Transform.Parent!;
}
