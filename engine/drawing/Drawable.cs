using System.Collections;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>A component that is visible on the screen. It is painted again only when and where something has changed.</summary>
public abstract class Drawable : Behaviour
{
    private int version;
    private Routine? retry;
    private float secondsUntilRetry = 1;

    public Color Color { get; set => SetAndRedraw(ref field, value); } = Color.White;

    /// <summary>The alpha value of <see cref="Color"/>.</summary>
    [SetByCode]
    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>The shader and its parameters. If null, the drawable is painted without a shader.</summary>
    public Material? Material { get; set => SetAndRepaint(ref field, value); }

    /// <summary>The box in painting coordinates that contains everything that <see cref="Paint"/> draws.</summary>
    protected internal abstract SKRect PaintBounds { get; }

    /// <summary>A number that changes whenever the content looks different.</summary>
    internal virtual int Stamp => HashCode.Combine(version, Material?.Stamp(Stage));

    /// <summary>The box in painting coordinates that is completely opaque if the tint is opaque, too.</summary>
    internal virtual SKRect SolidBox => default;

    /// <summary>An image that the compositor can load before it paints the drawable, in parallel with others.</summary>
    internal virtual Sprite? Picture => null;

    /// <summary>The index of this drawable in the compositor's last frame that contained it.</summary>
    internal int PaintedIndex { get; set; } = -1;

    /// <summary>Paints the content in the coordinates of the object. Y grows downwards from its origin.</summary>
    protected internal abstract void Paint(Painter painter);

    /// <summary>
    /// Logs an error of this drawable, and paints it again after a pause, because another program may have locked the file of its image for
    /// a moment. The pause doubles after each attempt. Errors during the pause are ignored.
    /// </summary>
    internal void RetryLater(Exception failure)
    {
        if (retry is { IsDone: false }) return;

        Log.Exception(failure, this);
        retry = StartRoutine(RepaintAfterPause());
    }

    protected void Repaint()
    {
        version++;
        Stage.RequestRedraw();
    }

    protected bool SetAndRepaint<T>(ref T slot, T value)
    {
        if (!SetAndRedraw(ref slot, value)) return false;
        version++;
        return true;
    }

    private IEnumerator RepaintAfterPause()
    {
        yield return new WaitSeconds(secondsUntilRetry);
        secondsUntilRetry *= 2;
        Repaint();
    }
}
