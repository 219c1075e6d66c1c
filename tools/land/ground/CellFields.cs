using static Cinderlot.Land.Noise;

namespace Cinderlot.Land;

/// <summary>
/// Contains the height of the dunes and the threat level at each point of the ground, and how strongly nearby rocks, ruins, lakes, trees
/// and sand walls influence the point. The values change gradually between cells, so the ground does not show the grid. They are calculated
/// for every sixteenth pixel.
/// </summary>
internal sealed class CellFields
{
    public const int Step = 16, Count = 7;
    public const int Rock = 0, Ruin = 1, Water = 2, Wood = 3, Threat = 4, Dunes = 5, Sand = 6;

    private const float Reach = 58; // at about this distance in pixels, the influence of a cell has decreased to 61 %

    private readonly Location place;
    private readonly float left, top;
    private readonly int width, height;
    private readonly float[] values;

    public CellFields(Location place, float left, float top, int gridWidth, int gridHeight)
    {
        this.place = place;
        this.left = left;
        this.top = top;
        width = gridWidth / Step + 3;
        height = gridHeight / Step + 3;
        values = new float[width * height * Count];
        for (int i = 0; i < width; i++)
            for (int j = 0; j < height; j++)
                Mix(left + i * Step, top + j * Step, values.AsSpan((i * height + j) * Count, Count));
    }

    /// <summary>
    /// Returns the values at a point whose row is a multiple of <see cref="Step"/>, and how much they change per row until the next
    /// multiple.
    /// </summary>
    public void Read(int x, int y, Span<float> here, Span<float> change)
    {
        int at = (x / Step * height + y / Step) * Count;
        int next = at + height * Count;
        float part = x % Step / (float)Step;
        for (int k = 0; k < Count; k++)
        {
            here[k] = Lerp(values[at + k], values[next + k], part);
            change[k] = (Lerp(values[at + Count + k], values[next + Count + k], part) - here[k]) / Step;
        }
    }

    /// <summary>Returns the height of the dunes at a point of the map, between about -1 and 1.</summary>
    public static float DuneAt(float x, float y) => At(Soft, x * .17f, y * Camera.DepthOfRow * .17f);

    /// <summary>Returns how strongly sand walls influence a point of the map.</summary>
    public float SandAt(float x, float y)
    {
        float u = Math.Clamp((x - left) / Step, 0, width - 1.01f);
        float v = Math.Clamp((y - top) / Step, 0, height - 1.01f);
        int i = (int)u;
        int j = (int)v;
        float At(int a, int b) => values[((i + a) * height + j + b) * Count + Sand];
        return Lerp(Lerp(At(0, 0), At(0, 1), v - j), Lerp(At(1, 0), At(1, 1), v - j), u - i);
    }

    private void Mix(float px, float py, Span<float> shares)
    {
        float sum = 0;
        int column = (int)MathF.Floor(px / Location.CellW);
        for (int c = column - 2; c <= column + 2; c++)
        {
            int row = (int)MathF.Floor((place.PixelH - py) / Location.CellH - ((c & 1) != 0 ? .5f : 0));
            for (int r = row - 2; r <= row + 2; r++)
            {
                var (x, y) = place.Centre(c, r);
                float dx = (px - x) * .9f;
                float dy = (py - y) / Camera.SinP;
                float far = (dx * dx + dy * dy) * (1f / (2 * Reach * Reach));
                if (far > 8) continue;

                float weight = MathF.Exp(-far);
                sum += weight;
                Wall wall = place.Has(c, r) ? place.Walls[c, r] : place.IsCamp ? Wall.None : place.Outside;
                if (wall == Wall.Sand) shares[Sand] += weight;
                else if (wall is Wall.Grave or Wall.Built) continue;
                else if (wall != Wall.None) shares[(int)wall - 1] += weight;
                else if (place.Has(c, r) && place.Cells[c, r] is > 0 and < 4 and var threat) shares[Threat] += weight * (threat - 1) * .5f;
            }
        }
        for (int k = 0; k < Count; k++) shares[k] /= sum;
        shares[Dunes] = DuneAt(px, py);
    }
}
