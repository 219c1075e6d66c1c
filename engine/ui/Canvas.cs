using System.Numerics;
using Cinderlot.Engine.Drawing;

namespace Cinderlot.Engine.Ui;

/// <summary>
/// Switches the drawing and the hits of all below it, and nothing else: behaviours there go on running.
/// The topmost canvas of a tree is as large as the screen and stands before its camera.
/// </summary>
public sealed class Canvas : Behaviour, ISorted
{
    public SortingLayer SortingLayer { get; set => SetAndRedraw(ref field, value); }
    public int SortingOrder { get; set => SetAndRedraw(ref field, value); }

    /// <summary>The camera of a topmost canvas; null takes the one of the interface.</summary>
    public Camera? WorldCamera { get; set => SetAndRedraw(ref field, value); }

    /// <summary>Leaves a topmost canvas where its transform puts it, seen by the main camera: for labels on the map.</summary>
    public bool InWorld { get; set => SetAndRedraw(ref field, value); }

    /// <summary>Lets a list that drops down reach out of the viewport in which its button stands.</summary>
    public bool EscapesMasks { get; set => SetAndRedraw(ref field, value); }

    public Canvas Root => Transform.Parent?.GetInParents<Canvas>()?.Root ?? this;
    public bool IsRoot => Root == this;

    /// <summary>The camera that looks at this canvas.</summary>
    public Camera Camera => Root.WorldCamera ?? (Root.InWorld ? Stage.Display.MainCamera : Stage.Display.UiCamera);

    /// <summary>Pixels for each unit of the interface.</summary>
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

    /// <summary>Whether every canvas from the object up to the root is switched on.</summary>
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
        // A layout and a copy set InWorld only after adding the canvas; they fit it when they are done.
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
/// Says how many units its topmost canvas has: at least the reference on both axes, or as many as the window has room for.
/// </summary>
public sealed class CanvasScaler : Behaviour
{
    public static readonly Vector2 Portrait = new(1080, 1920);

    public Vector2 ReferenceResolution { get; set => Refit(ref field, value); } = Portrait;

    /// <summary>Keeps a unit this large in a window of any size, times the display's scale; 0 fits the reference into the window.</summary>
    public float PixelsPerUnit { get; set => Refit(ref field, value); }

    private void Refit<T>(ref T slot, T value)
    {
        if (SetAndRedraw(ref slot, value)) Get<Canvas>()?.FitToScreen();
    }
}
