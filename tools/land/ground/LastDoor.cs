using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// Draws the only finished part of the location "Camp Permanent": a lit door in the middle of the salt pan, and the belongings of the woman
/// who lives behind it.
/// </summary>
internal static class LastDoor
{
    private const float ToStep = 96; // the distance in pixels between the quest position and the door

    private static readonly Diorama Painter = new()
    {
        Sun = Colour.Light(.86f, .80f, .84f),
        Sky = Colour.Light(.34f, .40f, .60f),
        Dust = Colour.Of(0xB9B4B2),
        Ground = Colour.Of(0xB9B4B2),
    };

    private static readonly Diorama.Result Door = Painter.Paint(BuildDoor()), Home = Painter.Paint(BuildHome());

    /// <summary>Draws the door. x and y are the quest position in front of it.</summary>
    public static void Draw(SKCanvas canvas, float x, float y)
    {
        y -= ToStep;
        foreach (Diorama.Result part in new[] { Home, Door }) part.DrawShadow(canvas, x - part.X, y - part.Y);
        LightSpot.Draw(canvas, x + 20, y - 300, 230, new(255, 158, 70, 150), flat: .74f);
        LightSpot.Draw(canvas, x, y + 44, 300, new(255, 160, 70, 170), flat: .5f);
        LightSpot.Draw(canvas, x, y + 10, 170, new(255, 206, 130, 200), flat: .25f);
        foreach (Diorama.Result part in new[] { Home, Door })
        {
            part.DrawBody(canvas, x - part.X, y - part.Y);
            part.DrawGlow(canvas, x - part.X, y - part.Y);
        }
    }

    private static Model BuildDoor()
    {
        var door = new Model();
        int stone = door.Add(Look.Block, 0xA3988E, 34);
        int cap = door.Add(Look.Plain, 0x857B75);
        int steel = door.Add(Look.Plain, 0x6F8088);
        int iron = door.Add(Look.Plain, 0x41464F);
        int brass = door.Add(Look.Plain, 0xE0A848);
        int lamp = door.Add(Look.Glow, 0xFFB24E);
        int bar = door.Add(Look.Hazard, 0xD8A43E, 22, 0x2A2523);
        int straw = door.Add(Look.Canvas, 0xC9A66A);
        int brown = door.Add(Look.Canvas, 0x8A5A3A);
        int basket = door.Add(Look.Canvas, 0x9A9380, 21);
        int sand = door.Add(Look.Plain, 0xB08E6E);

        foreach (int side in (int[])[-1, 1])
        {
            float x = side * 168;
            door.Box(x - 44, -32, 0, 88, 88, 26, cap);
            door.Box(x - 36, -24, 26, 72, 72, 310, stone, cap);
            door.Box(x - 44, -32, 336, 88, 88, 16, cap);
            door.Cylinder(x, 12, 352, 16, 8, iron);
            door.Cylinder(x, 12, 360, 13, 28, lamp);
            door.Cylinder(x, 12, 388, 17, 10, iron, top: 5);
            door.Light(x, -30, 370, 130, 0xFFB050);

            // one wing of the double door
            float left = side < 0 ? -132 : 4;
            door.Box(left, 0, 12, 128, 14, 284, steel);
            foreach (float z in (float[])[14, 148, 280]) door.Box(left, -5, z, 128, 6, 14, iron);
            foreach (float post in (float[])[0, 114]) door.Box(left + post, -5, 14, 14, 6, 280, iron);
            door.Box(left + 14, -4, 62, 100, 5, 30, bar);
            door.Box(side * 20 - 5, -14, 170, 10, 10, 52, brass);

            // a short piece of wall beside the door, which was never completed
            for (int i = 0; i < 3; i++)
            {
                float from = side < 0 ? -256 - i * 46 : 212 + i * 46;
                float high = i == 2 ? 40 : i == 1 ? 40 : 82;
                door.Box(from, -10, 0, 44, 44, high, basket, sand);
            }
        }

        door.Box(-132, -2, 300, 264, 46, 36, stone, cap);
        door.Box(-140, -10, 336, 280, 62, 14, cap);
        door.Box(-132, 4, 0, 264, 6, 12, lamp); // the light under the door
        door.Box(-4, 4, 12, 8, 6, 284, lamp);
        door.Light(0, -40, 10, 220, 0xFFA040);
        door.Light(0, -90, 130, 260, 0xC08050);

        door.Box(-78, -86, 0, 156, 62, 3, brown);
        door.Box(-68, -79, 3, 136, 48, 1, straw);
        door.Box(-46, -64, 4, 92, 5, .6f, brown);
        door.Box(-36, -51, 4, 72, 5, .6f, brown);
        return door;
    }

    private static Model BuildHome()
    {
        var home = new Model { Place = Matrix4x4.CreateTranslation(0, 330, 0) };
        int red = home.Add(Look.Canvas, 0xA8503A);
        int cream = home.Add(Look.Canvas, 0xD8C49A);
        int wood = home.Add(Look.Post, 0x7E5A40, 8);
        int green = home.Add(Look.Canvas, 0x5E7A5C);
        int iron = home.Add(Look.Plain, 0x41464F);
        int lamp = home.Add(Look.Glow, 0xFFC060);
        int brass = home.Add(Look.Plain, 0xE0A848);
        int white = home.Add(Look.Canvas, 0xE4DED2);
        int blue = home.Add(Look.Canvas, 0x5A7896);

        // a carpet with an armchair, a table with a kettle, and a lamp
        home.Box(-118, -58, 0, 236, 140, 2, red);
        home.Box(-106, -48, 2, 212, 120, 1, cream);
        home.Box(-96, -40, 3, 192, 104, 1, red);
        home.Box(-84, -6, 4, 62, 56, 22, green);
        home.Box(-84, 38, 26, 62, 14, 36, green);
        foreach (float x in (float[])[-92, -28]) home.Box(x, -6, 4, 14, 58, 36, green);
        home.Cylinder(0, 6, 4, 4, 24, wood);
        home.Cylinder(0, 6, 28, 24, 5, wood);
        home.Ball(new(2, 6, 42), new(10, 10, 9), brass);

        home.Cylinder(52, 24, 4, 17, 8, iron, top: 10);
        home.Cylinder(52, 24, 12, 4, 108, iron);
        home.Cylinder(52, 24, 120, 19, 6, iron);
        home.Cylinder(52, 24, 126, 16, 36, lamp);
        home.Cylinder(52, 24, 162, 22, 16, iron, top: 5);
        home.Light(52, 0, 130, 260, 0xFFB050);

        // a clothes line
        foreach (float x in (float[])[-150, 150]) home.Beam(new(x, 116, 0), new(x, 116, 96), 6, wood);
        home.Rope(new(-150, 116, 92), new(150, 116, 92), 10, 3, cream);
        var washing = new[] { (-116f, 54f, 56f, white), (-46, 30, 34, red), (-6, 24, 30, blue), (44, 64, 52, white) };
        foreach (var (x, wide, high, cloth) in washing)
            home.Box(x, 115, 84 - high, wide, 3, high, cloth);
        return home;
    }
}
