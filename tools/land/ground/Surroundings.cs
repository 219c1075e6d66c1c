/*
 * Builds a coarse grid of smoothed heights once and stretches it back to full resolution on
 * request. The constructor samples every eighth point and blurs the samples; Read then
 * interpolates between the four nearest ones. Samples are stored column by column, so index i *
 * height + j belongs to column i.
 */
namespace Cinderlot.Land;

/// <summary>The average height around each point, calculated for every eighth point. Points below this average get less light.</summary>
internal sealed class Surroundings
{
    private const int Step = 8;

    private readonly int width, height;
    private readonly float[] means;

    public Surroundings(float[] heights, int gridWidth, int gridHeight)
    {
        // The spare samples let Read use the right-hand neighbour: with gridWidth 100 there are
        // 15, and x = 99 needs 12 and 13.
        width = gridWidth / Step + 3;
        height = gridHeight / Step + 3;
        means = new float[width * height];
        for (int i = 0; i < width; i++)
            for (int j = 0; j < height; j++)
                means[i * height + j] = heights[Math.Min(i * Step, gridWidth - 1) * gridHeight + Math.Min(j * Step, gridHeight - 1)];

        // Each pass reaches two samples, or 16 points, in both directions, so two passes reach 32.
        for (int pass = 0; pass < 2; pass++) means = Blur(Blur(means, 0, 1), 1, 0);
    }

    /// <summary>Returns the averages along a column.</summary>
    public void Read(int x, Span<float> column)
    {
        float part = x % Step / (float)Step;
        float At(int j)
        {
            int i = x / Step * height + j;
            return means[i] + (means[i + height] - means[i]) * part;
        }

        // Keeps from + 8 inside the span and the next sample inside the grid.
        for (int from = 0; from < column.Length - Step && from / Step + 1 < height; from += Step)
        {
            float mean = At(from / Step);
            float slope = (At(from / Step + 1) - mean) / Step;
            for (int y = from; y < from + Step; y++, mean += slope) column[y] = mean;
        }
    }

    private float[] Blur(float[] values, int right, int down)
    {
        var result = new float[values.Length];
        for (int i = 0; i < width; i++)
            for (int j = 0; j < height; j++)
            {
                float sum = 0;
                for (int k = -2; k <= 2; k++)
                    sum += values[Math.Clamp(i + k * right, 0, width - 1) * height + Math.Clamp(j + k * down, 0, height - 1)];
                result[i * height + j] = sum * .2f;
            }
        return result;
    }
}
