using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// The large fuse in the great hall of the location "The Zapchurch", where all cables on the ground end. It is flat, because cars stop
/// on it.
/// </summary>
internal static class GreatFuse
{
    private const int Clamps = 12;

    public static HallBlock Build(SKPoint middle)
    {
        var fuse = new Model();
        int stone = fuse.Add(Look.Block, 0x746470, 26);
        int iron = fuse.Add(Look.Plain, 0x3E3944);
        int copper = fuse.Add(Look.Plain, 0xC06E3A);
        int glaze = fuse.Add(Look.Plain, 0xC6D0C0);
        int wire = fuse.Add(Look.Glow, 0xFFA646);

        fuse.Cylinder(0, 0, 0, 84, 6, stone, top: 80);
        fuse.Cylinder(0, 0, 6, 66, 6, copper, top: 63);
        fuse.Cylinder(0, 0, 12, 55, 2, iron);
        for (int i = 0; i < Clamps; i++)
        {
            fuse.Place = Matrix4x4.CreateRotationZ(i * MathF.Tau / Clamps);
            fuse.Box(58, -7, 6, 20, 14, 9, iron, copper);
        }

        // The glowing wire of the fuse, with a ceramic cap at each end.
        fuse.Place = Matrix4x4.Identity;
        fuse.Tube(new(-26, 0, 20), new(26, 0, 20), 7, wire);
        foreach (int side in (int[])[-1, 1])
        {
            fuse.Tube(new(side * 22, 0, 20), new(side * 44, 0, 20), 15, glaze);
            fuse.Tube(new(side * 44, 0, 20), new(side * 52, 0, 20), 9, copper);
        }

        fuse.Light(0, 0, 30, 90, 0xFF9A38);
        return new(HallBlock.Painter.Paint(fuse), middle.X, middle.Y, Windows: [middle], Balls: []);
    }
}
