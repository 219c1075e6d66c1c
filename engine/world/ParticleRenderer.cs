using System.Numerics;
using Cinderlot.Engine.Animation;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>
/// Shows the particles of the <see cref="ParticleSystem"/> on the same object. All particles have the same image.
/// </summary>
public class ParticleRenderer : Renderer
{
    private const int TextureSize = 128;

    private SKImage? painted;

    public Sprite? Sprite
    {
        get;
        set
        {
            if (SetAndRepaint(ref field, value)) painted = null;
        }
    }

    public Curve? SizeOverLife { get; set => SetAndRepaint(ref field, value); }
    public Gradient? ColorOverLife { get; set => SetAndRepaint(ref field, value); }

    /// <summary>Whether the top of the image points in the direction of flight, so that a tail at the bottom trails behind.</summary>
    public bool FacesFlight { get; set => SetAndRepaint(ref field, value); }

    protected internal override SKRect PaintBounds
    {
        get
        {
            Rect? all = null;
            foreach (Particle particle in Particles)
            {
                // The box is large enough for a square particle with any rotation.
                Rect box = new Rect(PlaceOf(particle), Vector2.Zero).Grown(new(SizeOf(particle) * 0.75f));
                all = all?.Union(box) ?? box;
            }

            return all?.ToSkia() ?? default;
        }
    }

    protected ReadOnlySpan<Particle> Particles => System is null ? [] : System.Particles;

    internal bool ShowsAge => Enabled && (SizeOverLife is not null || ColorOverLife is not null);
    internal override int Stamp => HashCode.Combine(base.Stamp, System?.Version);

    private ParticleSystem? System => field ??= Get<ParticleSystem>();

    protected internal override void Paint(Painter painter)
    {
        if (Sprite is null) return;
        SKImage texture = Sprite.ToTexture(TextureSize, ref painted);
        float aspect = (float)texture.Height / texture.Width;
        foreach (Particle particle in Particles)
        {
            Color color = painter.Tint * particle.StartColor * (ColorOverLife?.Evaluate(particle.Age) ?? Color.White);
            SKRect box = default(Rect).Grown(new Vector2(1, aspect) * SizeOf(particle) / (2 * Math.Max(1, aspect))).ToSkia();
            painter.Canvas.Save();
            painter.Canvas.Translate(PlaceOf(particle).ToSkia());
            painter.Canvas.RotateDegrees(-AngleOf(particle));
            painter.Canvas.DrawImage(texture, box, Painter.Smooth, painter.PictureBrush(color));
            painter.Canvas.Restore();
        }
    }

    /// <summary>The position of the particle in local coordinates.</summary>
    protected Vector2 PlaceOf(Particle particle) =>
        (System!.InWorldSpace ? Transform.PointToLocal(particle.Position) : particle.Position).XY();

    private float AngleOf(Particle particle) => particle.Angle
        + (FacesFlight ? float.RadiansToDegrees(MathF.Atan2(particle.Velocity.Y, particle.Velocity.X)) - 90 : 0);

    private float SizeOf(Particle particle) => particle.Size * (SizeOverLife?.Evaluate(particle.Age) ?? 1);
}
