/*
 * Builds the sign upright, with its face towards negative y, while a single matrix leans it and
 * finally lowers it by 34.
 */
using System.Numerics;

namespace Cinderlot.Land;

/// <summary>A large road sign with an arrow. It leans to one side and has partly sunk into the sand.</summary>
internal static class RoadSign
{
    public static Model Build()
    {
        var sign = new Model();
        int board = sign.Add(Look.Canvas, 0x6C7A62, 62);
        int white = sign.Add(Look.Plain, 0xCBB898);
        int steel = sign.Add(Look.Plain, 0x7C7068);
        sign.Place = Matrix4x4.CreateRotationY(.24f) * Matrix4x4.CreateRotationX(-.22f) * Matrix4x4.CreateRotationZ(.12f)
            * Matrix4x4.CreateTranslation(0, 0, -34);
        foreach (float x in (float[])[-74, 66]) sign.Box(x, 4, -20, 9, 9, 150, steel);
        sign.Box(-104, 0, 24, 208, 4, 98, white);
        // The board is 4 smaller than the white plate on every side and lies 1 in front of it,
        // which leaves a white border.
        sign.Box(-100, -1, 28, 200, 2, 90, board);
        // This bar and the triangle below form an arrow towards negative x, in front of the board.
        sign.Plate(-2.5f, 1.5f, white, new(-62, 60), new(-62, 74), new(-20, 74), new(-20, 60));
        sign.Plate(-2.5f, 1.5f, white, new(-62, 44), new(-62, 90), new(-88, 67));
        foreach (float z in (float[])[84, 62]) sign.Box(4, -2.5f, z, z > 70 ? 78 : 54, 1.5f, 11, white);
        return sign;
    }
}
