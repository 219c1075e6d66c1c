using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Paints a car for the map in one direction. The car rotates, but the direction of the sunlight does not change.</summary>
internal sealed class CarSprite : Relief
{
    private const int Side = 196;
    private const float Fine = 3; // the scale at which the image is painted, before it is reduced to its final size
    private const int Large = (int)(170 * Fine);

    private readonly Cars.Car car;
    private readonly Rgb[] paints;
    private readonly float heading;
    private CarPlan plan = null!;

    private CarSprite(Cars.Car car, float heading) : base(Large, Large, new(Left: 32, Right: 16, Top: 32, Bottom: 64))
    {
        this.car = car;
        this.heading = heading;
        paints = [.. car.Paints.Select(Colour.Of)];
        IsCutOut = true;
        SunDrop = .9f;
        Hollows = .006f;
    }

    /// <summary>
    /// Creates an image with 6 x 6 directions, row by row. The first one points to the right, and each further one is rotated
    /// counterclockwise by 10 degrees.
    /// </summary>
    public static SKBitmap DrawHeadings(Cars.Car car) => Picture.Draw(Side * 6, Side * 6, canvas =>
    {
        for (int i = 0; i < 36; i++)
        {
            using SKBitmap large = new CarSprite(car, i * 10).Paint();
            using var image = SKImage.FromBitmap(large);
            SKRect place = SKRect.Create(i % 6 * Side, i / 6 * Side, Side, Side);
            canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
    });

    protected override void Prepare()
    {
        plan = new(GridWidth, GridHeight, canvas =>
        {
            canvas.Translate(Beyond.Left + Width / 2f, Beyond.Top + Height / 2f + 10 * Fine);
            canvas.Scale(Fine, Fine * Camera.SinP);
            canvas.RotateDegrees(-heading);
        });
        car.Build(plan);
        plan.Finish();
    }

    protected override void FillColumn(int x, Span<float> heights, Span<Rgb> colours)
    {
        for (int y = 0; y < heights.Length; y++)
        {
            var (height, paint) = plan.At(x + Beyond.Left, y);
            heights[y] = paint < 0 ? 0 : height * Fine * .86f;
            colours[y] = paint < 0 ? default : paints[paint] * (1 + Noise.Near(Noise.Soft, x * 3, y * 3) * .08f);
            if (paint >= 0) colours[y].W = 1;
        }
    }
}
