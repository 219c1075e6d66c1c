namespace Cinderlot.Land;

/// <summary>The colours of a land before light falls on it: three of its sand, the wheel tracks, four layers of rock.</summary>
internal sealed record Soil(Rgb A, Rgb B, Rgb C, Rgb Track, Rgb Rock0, Rgb Rock1, Rgb Rock2, Rgb Rock3)
{
    private static readonly Soil
        Sand = Of(0xBF9064, 0x9E7150, 0x8F5B41, 0xA98562, 0x9C5F42, 0x7C4835, 0xB07C56, 0x6A4136),
        Crater = Of(0x9C8975, 0x7C6C60, 0x86644F, 0x948270, 0x8B6A56, 0x6B5147, 0xA58A72, 0x5C4640),
        Forest = Of(0x7F7768, 0x5D5A51, 0x565046, 0x7C7262, 0x68615A, 0x4B4844, 0x837B6E, 0x413E3B),
        Church = Of(0x948482, 0x766C6E, 0x695E64, 0x8E7E7C, 0x7C6466, 0x5C4C54, 0x8E7A7C, 0x4A4048);

    public static Soil Of(Biome biome) => biome switch
    {
        Biome.Crater => Crater,
        Biome.Forest => Forest,
        Biome.Church => Church,
        _ => Sand,
    };

    private static Soil Of(params uint[] c) => new(
        Colour.Of(c[0]), Colour.Of(c[1]), Colour.Of(c[2]), Colour.Of(c[3]),
        Colour.Of(c[4]), Colour.Of(c[5]), Colour.Of(c[6]), Colour.Of(c[7]));
}

/// <summary>The colours that all lands share.</summary>
internal static class Palette
{
    public static readonly Rgb
        Scorch = Colour.Of(0x4A3830), Asphalt = Colour.Of(0x4E4643), RoadPaint = Colour.Of(0xB99A62),
        Concrete = Colour.Of(0x93857A), Floor = Colour.Of(0x6B5D52), Rust = Colour.Of(0x7E4A34), Dark = Colour.Of(0x2B2626),
        Bone = Colour.Of(0xB9A88C), Rubble = Colour.Of(0x7A6555), Humus = Colour.Of(0x37342F), Salt = Colour.Of(0xBDB09A),
        WaterA = Colour.Of(0x6E9C8C), WaterB = Colour.Of(0x2F6A6C), WaterC = Colour.Of(0x1A4450), Glint = Colour.Of(0xD9C79A);
}
