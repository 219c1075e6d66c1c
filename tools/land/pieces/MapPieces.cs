using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Draws the small images of the map: markers, rings, beams, route arrows, cars, fog and dust.</summary>
internal static class MapPieces
{
    // X and Y are the position of the origin in the image (for markers, of the tip on the ground) before the image is scaled.
    private static readonly (string Name, int Width, int Height, float Scale, float X, float Y, Action<SKCanvas> Draw)[] All =
    [
        ("chip_low", 160, 152, 2, 80, 126, MapMarkers.DrawLow),
        ("chip_medium", 160, 152, 2, 80, 132, MapMarkers.DrawMedium),
        ("chip_high", 160, 170, 2, 80, 150, MapMarkers.DrawHigh),
        ("chip_question", 160, 152, 2, 80, 126, MapMarkers.DrawQuestion),
        ("chip_shadow", 140, 56, 1, 16, 44, MapMarkers.DrawShadow),
        ("quest_ring", 104, 96, 2, 52, 46, canvas => Rings.Draw(canvas, 46, new SKColor(0xF0, 0xBE, 0x5A))),
        ("car_ring", 132, 120, 2, 66, 58, canvas => Rings.Draw(canvas, 60, new SKColor(0xFF, 0xE0, 0xA0))),
        ("exit_ring", 160, 140, 2, 80, 70, Rings.DrawExit),
        ("quest_beam", 124, 384, .5f, 62, 357, Beams.DrawQuest),
        ("exit_beam", 316, 516, 1, 158, 468, Beams.DrawExit),
        ("way_olive", RouteTiles.Width, RouteTiles.Height, 1, 0, 0, canvas => RouteTiles.Draw(canvas, new SKColor(119, 140, 0))),
        ("way_red", RouteTiles.Width, RouteTiles.Height, 1, 0, 0, canvas => RouteTiles.Draw(canvas, new SKColor(187, 16, 0))),
    ];

    public static void Paint(ArtFolder art)
    {
        foreach (var (name, width, height, scale, x, y, draw) in All)
        {
            using SKBitmap picture = Picture.Draw((int)(width * scale), (int)(height * scale), canvas =>
            {
                canvas.Scale(scale);
                canvas.Translate(x, y);
                draw(canvas);
            });
            art.Save(picture, $"map/{name}");
        }

        Parallel.ForEach(Cars.All, car =>
        {
            using SKBitmap headings = CarSprite.DrawHeadings(car);
            art.Save(headings, $"map/{car.Name}");
        });
        using SKBitmap smoke = FogSmoke.Paint(), banks = Dust.PaintBanks(), streaks = Dust.PaintStreaks();
        art.SaveExactly(smoke, "map/smoke");
        art.Save(banks, "map/dust_banks", quality: 85);
        art.Save(streaks, "map/dust_streaks", quality: 85);
        Console.WriteLine("map");
    }
}
