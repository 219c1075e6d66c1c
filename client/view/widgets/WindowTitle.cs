namespace Brassfold.Cinderlot.View;

/// <summary>The title of a window. What appears above all windows keeps off its bar.</summary>
public sealed class WindowTitle : CustomBehaviour
{
    public RectTransform Bar => (RectTransform)Transform.Parent!;
}
