using System.Numerics;
using System.Runtime.InteropServices;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.Map;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// Draws the fog of a whole location into one small image. The fog has a smoke texture, and its density changes smoothly from cell to cell.
/// </summary>
internal sealed class FogImage : IDisposable
{
    /// <summary>The resolution of the fog image, which is an eighth of that of the ground.</summary>
    public const float PixelsPerUnit = 12.5f;

    /// <summary>The number of neighbouring cells on each side that influence the density at a point.</summary>
    private const int Reach = 2;

    /// <summary>The density is calculated for every second pixel and interpolated between them.</summary>
    private const int Stride = 2;

    private static readonly Vector3 Dark = new(0x13, 0x15, 0x1C), Lit = new(0x42, 0x5C, 0x7C);

    private readonly SKBitmap pixels;
    private readonly SKImage smoke;
    private readonly float[,] field;
    private readonly Kernel[] columns;
    private readonly Kernel[][] rows;
    private SKImage? image;

    public FogImage(DrawMapParams map)
    {
        Vector2 size = map.ChunkSize * new Vector2(map.ChunksCount.x, map.ChunksCount.y);
        Vector2 cell = MapGridHelper.CellSize;
        Vector2 offset = new Vector2(map.OffsetToStartCells.x, map.OffsetToStartCells.y) / 100;
        Vector2 span = Vector2.Round(size * PixelsPerUnit);
        pixels = new SKBitmap((int)span.X, (int)span.Y, SKColorType.Bgra8888, SKAlphaType.Premul);
        smoke = Stage.Current.Resources.Decode("map/smoke");
        field = new float[pixels.Width / Stride + 2, pixels.Height / Stride + 2];

        // The camera looks at the map at an angle, so a cell influences a shorter distance vertically than horizontally.
        columns = [.. Enumerable.Range(0, field.GetLength(0)).Select(i => Kernel.Around(WorldX(i), cell.X, offset.X, 0.9f))];
        rows =
        [
            [.. Enumerable.Range(0, field.GetLength(1)).Select(i => Kernel.Around(WorldY(i), cell.Y, offset.Y, 1.155f))],
            [.. Enumerable.Range(0, field.GetLength(1)).Select(i => Kernel.Around(WorldY(i), cell.Y, offset.Y + cell.Y / 2, 1.155f))],
        ];

        float WorldX(int line) => line * Stride / PixelsPerUnit;
        float WorldY(int line) => size.Y - line * Stride / PixelsPerUnit;
    }

    /// <summary>Draws the fog of the whole map. If only a few cells have changed, use the other overload, which is faster.</summary>
    public Sprite Paint(float[,] densities) => Paint(densities, new(int.MinValue, int.MinValue), new(int.MaxValue, int.MaxValue));

    /// <summary>Draws the part of the image that the cells of this rectangle influence, and returns the whole image.</summary>
    public Sprite Paint(float[,] densities, Int2 from, Int2 to)
    {
        (int left, int right) = Lines(columns, from.x, to.x);
        (int top, int bottom) = Lines(rows[0], from.y, to.y);
        Parallel.For(left, right, i =>
        {
            for (int j = top; j < bottom; j++) field[i, j] = DensityAt(densities, i, j);
        });

        Parallel.For(top * Stride, Math.Min((bottom - 1) * Stride, pixels.Height), y =>
            PaintRow(y, left * Stride, Math.Min((right - 1) * Stride, pixels.Width)));

        image?.Dispose();
        image = SKImage.FromBitmap(pixels);
        return Sprite.FromImage("fog", image, PixelsPerUnit);
    }

    public void Dispose()
    {
        image?.Dispose();
        pixels.Dispose();
        smoke.Dispose();
    }

    /// <summary>Returns the range of columns or rows that these cells influence, extended by one on each side.</summary>
    private static (int First, int End) Lines(Kernel[] kernels, int from, int to)
    {
        int first = Array.FindIndex(kernels, kernel => kernel.Reaches(from, to));
        int last = Array.FindLastIndex(kernels, kernel => kernel.Reaches(from, to));
        return (Math.Max(first - 1, 0), Math.Min(last + 2, kernels.Length));
    }

    private static float Smooth(float from, float to, float value)
    {
        float share = Mathf.Clamp01((value - from) / (to - from));
        return share * share * (3 - 2 * share);
    }

    /// <summary>
    /// Returns the pixel of the smoke image for a position. If the map is larger than this image, it is repeated as a mirror image, because
    /// its opposite edges do not match.
    /// </summary>
    private static int Fold(int at, int length) => at / length % 2 == 0 ? at % length : length - 1 - at % length;

    private static uint Shade(float density, uint smoke)
    {
        float billow = ((smoke >> 16 & 255) / 255f - 0.5f) / 2;
        float light = (smoke >> 8 & 255) / 255f;
        density += billow * Mathf.Clamp01(density * 5) * Mathf.Clamp01((1.1f - density) * 4);

        float alpha = 0.4f * Smooth(0.1f, 0.42f, density) + 0.6f * Smooth(0.58f, 0.88f, density);
        Vector3 color = Vector3.Lerp(Dark, Lit, light * (0.35f + 0.65f * Smooth(0.5f, 0.95f, density))) * alpha;
        return (uint)(alpha * 255) << 24 | (uint)color.Z << 16 | (uint)color.Y << 8 | (uint)color.X;
    }

    private float DensityAt(float[,] densities, int i, int j)
    {
        float sum = 0, weights = 0;
        for (int c = 0; c <= 2 * Reach; c++)
        {
            int column = columns[i].First + c;
            Kernel kernel = rows[column & 1][j];
            for (int r = 0; r <= 2 * Reach; r++)
            {
                int row = kernel.First + r;
                float weight = columns[i].Weights[c] * kernel.Weights[r];
                bool isOnMap = column >= 0 && row >= 0 && column < densities.GetLength(0) && row < densities.GetLength(1);
                sum += weight * (isOnMap ? densities[column, row] : 1);
                weights += weight;
            }
        }

        return sum / weights;
    }

    private void PaintRow(int y, int left, int right)
    {
        Span<uint> row = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()).Slice(y * pixels.Width, pixels.Width);
        using SKPixmap smokePixels = smoke.PeekPixels();
        ReadOnlySpan<uint> billows = smokePixels.GetPixelSpan<uint>().Slice(Fold(y, smoke.Height) * smoke.Width, smoke.Width);
        int j = y / Stride;
        float down = y % Stride / (float)Stride;
        for (int x = left; x < right; x++)
        {
            int i = x / Stride;
            float across = x % Stride / (float)Stride;
            float density = float.Lerp(
                float.Lerp(field[i, j], field[i + 1, j], across), float.Lerp(field[i, j + 1], field[i + 1, j + 1], across), down);
            row[x] = Shade(density, billows[Fold(x, smoke.Width)]);
        }
    }

    /// <summary>
    /// The influence of the nearby cells on a column or row of pixels. The closer the centre of a cell is, the more it counts.
    /// </summary>
    private readonly record struct Kernel(int First, float[] Weights)
    {
        private const float Width = 0.52f;

        public static Kernel Around(float line, float cellSize, float offset, float stretch)
        {
            int first = (int)MathF.Floor((line - offset) / cellSize) - Reach;
            return new(first, [.. Enumerable.Range(first, 2 * Reach + 1).Select(WeightOf)]);

            float WeightOf(int cell)
            {
                float away = (line - offset - (cell + 0.5f) * cellSize) * stretch / Width;
                return MathF.Exp(-away * away / 2);
            }
        }

        public bool Reaches(int from, int to) => First <= to && First + 2 * Reach >= from;
    }
}
