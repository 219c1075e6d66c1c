namespace Cinderlot.Land;

/// <summary>Paints a model as a tilted camera sees it: solid faces, patterned surfaces, one sun with cast shadows, worn edges.</summary>
internal sealed partial class Diorama
{
    /// <summary>Sine and cosine of the camera's pitch.</summary>
    public float SinP { get; init; } = .5f;
    public float CosP { get; init; } = .866f;

    /// <summary>Picture pixels for each unit of the model.</summary>
    public float Scale { get; init; } = 1;

    public Rgb Sun { get; init; } = Colour.Light(1.46f, 1.12f, .76f);
    public Rgb Sky { get; init; } = Colour.Light(.45f, .41f, .51f);
    public Rgb Ground { get; init; } = Colour.Of(0x8F6A4A);
    public Rgb Dust { get; init; } = Colour.Of(0xA87C56);

    public Result Paint(Model model) => new Exposure(this, model).Develop();
}
