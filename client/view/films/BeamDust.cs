using SkiaSharp;

namespace Brassfold.Cinderlot.View.Films;

/// <summary>The dust particles in the light of the projector.</summary>
public sealed class BeamDust : Graphic
{
    private const int Motes = 46;

    // How often the dust moves in a second. Few steps are sufficient, because no particle moves by more than a pixel between two steps.
    private const float StepsPerSecond = 12;

    private static readonly SKColor Dust = SKColor.Parse("FFF3DA");

    private int step;

    protected override SKRect PaintBounds => RectTransform.Rect.ToSkia();

    public void Drift(float time) => SetAndRepaint(ref step, (int)(time * StepsPerSecond));

    protected override void Paint(Painter painter)
    {
        SKRect box = PaintBounds;

        // Distribute the particles at random over the beam, which becomes wider from the projector upwards. Over time, they only move
        // sideways.
        float time = step / StepsPerSecond;
        var random = new System.Random(3);
        for (int i = 0; i < Motes; i++)
        {
            float progress = random.NextSingle();
            float x = box.MidX + (random.NextSingle() - 0.5f) * (40 + 840 * progress) + 14 * MathF.Sin(time * 0.7f + i);
            float radius = 1.2f + 2.4f * random.NextSingle();
            float alpha = (0.2f + 0.5f * random.NextSingle()) * painter.Tint.A;
            painter.Canvas.Disc(x, box.Bottom - 40 - 380 * progress, radius, Dust.WithShare(alpha));
        }
    }
}
