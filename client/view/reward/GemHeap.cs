using System.Numerics;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>Animates gems that fall onto a heap, each row behind the previous one.</summary>
public sealed class GemHeap : Behaviour
{
    private const int LowestRow = 5;
    private const float RowTime = 0.3f;
    private const float GemTime = 0.04f;
    private const float FallTime = 0.34f;
    private const float BounceTime = 0.16f;
    private const float FallHeight = 1320;

    private readonly List<Gem> gems = [];

    private Image gemTemplate = null!;

    /// <summary>Seconds since the first gem began to fall.</summary>
    public float Seconds
    {
        get;
        set
        {
            field = value;
            foreach (Gem gem in gems) gem.Place(value);
        }
    }

    protected override void OnCreated()
    {
        // Use a fixed random seed, so that the heap is always the same. The layout adds glints at the positions of certain gems.
        var random = new Random(4);
        for (int row = 0; row < LowestRow; row++)
        {
            int count = LowestRow - row;
            for (int i = 0; i < count; i++)
            {
                var rest = new Vector2((i - (count - 1) / 2f) * 158 + random.Next(-10, 10), random.Next(-8, 8) - row * 118);
                gems.Add(new(gemTemplate.Clone(), rest, Turn: random.Next(-16, 16), Start: RowTime * row + GemTime * i));
            }
        }

        // Change the drawing order, so that the gems of the upper rows are behind those of the lower ones.
        for (int i = gems.Count - 1; i >= 0; i--) gems[i].Picture.Transform.SiblingIndex = Transform.Children.Count - 1;
        Seconds = 0;
    }

    private sealed record Gem(Image Picture, Vector2 Rest, float Turn, float Start)
    {
        public void Place(float time)
        {
            float fall = Math.Clamp((time - Start) / FallTime, 0, 1);
            float bounce = Math.Clamp((time - Start - FallTime) / BounceTime, 0, 1);
            Picture.Enabled = fall > 0;
            Picture.Transform.Shift = Rest + new Vector2(0, FallHeight * (fall * fall - 1) - 18 * MathF.Sin(MathF.PI * bounce));
            Picture.Transform.Angle = -Turn * (5 - 4 * fall);
        }
    }
}
