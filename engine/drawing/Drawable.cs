using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>A component that shows on the screen. It is painted again only where and when something has changed.</summary>
public abstract class Drawable : Behaviour
{
    private int version;

    public Color Color { get; set => SetAndRedraw(ref field, value); } = Color.White;

    /// <summary>The alpha of <see cref="Color"/> alone.</summary>
    [SetByCode]
    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Null paints plainly.</summary>
    public Material? Material { get; set => SetAndRepaint(ref field, value); }

    /// <summary>The box in painting space outside which <see cref="Paint"/> touches nothing.</summary>
    protected internal abstract SKRect PaintBounds { get; }

    /// <summary>Another number whenever the content looks different.</summary>
    internal virtual int Stamp => HashCode.Combine(version, Material?.Stamp(Stage));

    /// <summary>The box in painting space within which nothing shows through while the tint is opaque too.</summary>
    internal virtual SKRect SolidBox => default;

    /// <summary>What it paints with, if that is a picture which may have to be read first.</summary>
    internal virtual Sprite? Picture => null;

    /// <summary>The place in the compositor's last frame.</summary>
    internal int PaintedIndex { get; set; } = -1;

    /// <summary>Paints in the object's own space, with y growing downwards from its origin.</summary>
    protected internal abstract void Paint(Painter painter);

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
}
