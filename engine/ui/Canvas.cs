using System.Numerics;
using Cinderlot.Engine.Drawing;

namespace Cinderlot.Engine.Ui;

/// <summary>
/// Turns drawing and hit testing on or off for its object and all below it. Their behaviours run in both cases. Unless it is
/// <see cref="InWorld"/>, a root canvas is as large as the screen and is placed in front of its camera.
/// </summary>
public sealed class Canvas : Behaviour, ISorted
{
    public SortingLayer SortingLayer { get; set => SetAndRedraw(ref field, value); }
    public int SortingOrder { get; set => SetAndRedraw(ref field, value); }

    /// <summary>
    /// Replaces the camera of a root canvas, which is otherwise the UI camera or, with <see cref="InWorld"/>, the main one.
    /// </summary>
    public Camera? WorldCamera { get; set => SetAndRedraw(ref field, value); }

    /// <summary>Keeps a root canvas at its position in the world, where the main camera shows it. The map uses this.</summary>
    public bool InWorld { get; set => SetAndRedraw(ref field, value); }

    /// <summary>Ignores the masks above it. A drop-down list, for example, can then extend beyond the viewport around its button.</summary>
    public bool EscapesMasks { get; set => SetAndRedraw(ref field, value); }

    public Canvas Root => Transform.Parent?.GetInParents<Canvas>()?.Root ?? this;
    public bool IsRoot => Root == this;

    public Camera Camera => Root.WorldCamera ?? (Root.InWorld ? Stage.Display.MainCamera : Stage.Display.UiCamera);

    /// <summary>The number of pixels per unit of the UI.</summary>
    public float ScaleFactor
    {
        get
        {
            CanvasScaler? scaler = Root.Get<CanvasScaler>();
            if (scaler?.PixelsPerUnit > 0) return scaler.PixelsPerUnit * Stage.Display.Scale;

            Vector2 scale = Stage.Display.SafeArea.Size / (scaler?.ReferenceResolution ?? CanvasScaler.Portrait);
            return Math.Min(scale.X, scale.Y);
        }
    }

    /// <summary>Whether all canvases from the object up to the root are active and enabled.</summary>
    public static bool Shows(Transform transform)
    {
        for (Transform? each = transform; each is not null; each = each.Parent)
        {
            if (each.Get<Canvas>() is { ActiveAndEnabled: false }) return false;
        }

        return true;
    }

    internal override void OnPlaced()
    {
        // While a layout is loaded or an object copied, InWorld is not set yet. Both call FitToScreen at the end.
        if (!Owner.IsDormant) FitToScreen();
    }

    internal void FitToScreen()
    {
        if (InWorld || !IsRoot || Transform is not RectTransform rect) return;
        rect.AnchorMin = new(0.5f);
        rect.AnchorMax = new(0.5f);
        rect.Pivot = new(0.5f);
        rect.SizeDelta = Stage.Display.SafeArea.Size / ScaleFactor;
        rect.Scale = ScaleFactor / Camera.PixelsPerUnit;
        rect.Position = new Vector3(Camera.Transform.Position.XY(), 0);
    }
}

/// <summary>
/// Scales its root canvas. By default, the reference resolution fits into the window. With <see cref="PixelsPerUnit"/>, units have a fixed
/// size, and a larger window shows more of them.
/// </summary>
public sealed class CanvasScaler : Behaviour
{
    public static readonly Vector2 Portrait = new(1080, 1920);

    public Vector2 ReferenceResolution { get; set => Refit(ref field, value); } = Portrait;

    /// <summary>
    /// The fixed size of a unit in pixels, before the display's scale; 0 scales the reference resolution to fit the window.
    /// </summary>
    public float PixelsPerUnit { get; set => Refit(ref field, value); }

    private void Refit<T>(ref T slot, T value)
    {
        if (SetAndRedraw(ref slot, value)) Get<Canvas>()?.FitToScreen();
    }
}
