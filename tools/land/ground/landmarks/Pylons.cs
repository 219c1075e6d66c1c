/*
 * Builds lattice masts, either standing in a pair with cables, alone, or lying on the ground. All
 * variants share Add, which adds one complete mast to a model under a given matrix and then resets
 * Place. BuildLine relies on that reset, because its ropes use the coordinates of the whole line.
 */
using System.Numerics;

namespace Cinderlot.Land;

/// <summary>The masts of an old power line.</summary>
internal static class Pylons
{
    /// <summary>Builds two masts with cables between them.</summary>
    public static Model BuildLine()
    {
        const float apart = 4 * Location.CellW;
        var line = new Model();
        int cable = line.Add(Look.Plain, 0x3A3230);
        Add(line, Matrix4x4.CreateTranslation(-apart / 2, 0, 0));
        Add(line, Matrix4x4.CreateTranslation(apart / 2, 0, 0));
        // The ends at y = -52 and 52 and height 216 match the insulators in Add, so both places
        // must change together.
        line.Rope(new(-apart / 2, -52, 216), new(apart / 2, -52, 216), 46, 2.4f, cable);
        line.Rope(new(-apart / 2, 52, 216), new(apart / 2, 52, 216), 52, 2.4f, cable);
        line.Rope(new(apart / 2, -52, 216), new(apart / 2 + 130, -70, 0), 24, 2.4f, cable); // a torn cable
        return line;
    }

    /// <summary>Builds a single mast, rotated on the map.</summary>
    public static Model Build() => Add(new(), Matrix4x4.CreateRotationZ(-.95f));

    /// <summary>
    /// The first rotation, about 87 degrees, lays the mast almost flat; only then is it turned on
    /// the map and lifted by 16.
    /// </summary>
    public static Model BuildFallen() => Add(
        new(), Matrix4x4.CreateRotationY(MathF.PI * .485f) * Matrix4x4.CreateRotationZ(.42f) * Matrix4x4.CreateTranslation(-110, -50, 16));

    private static Model Add(Model model, Matrix4x4 place)
    {
        const float high = 270, foot = 30;
        int steel = model.Add(Look.Plain, 0x8A7C70);
        int rust = model.Add(Look.Plain, 0x7E4A34);
        int glaze = model.Add(Look.Plain, 0xC6D0C0);
        model.Place = place;
        // Half the mast's width at height z: 30 at the ground, 4.2 at the top.
        float Wide(float z) => foot * (1 - z / high * .86f);
        for (int side = 0; side < 4; side++)
        {
            // Corners run around the square, and & 3 turns corner 4 back into 0, so the last side
            // joins the first.
            Vector3 At(int corner, float z) => new(
                (corner & 3) is 0 or 3 ? -Wide(z) : Wide(z), (corner & 3) < 2 ? -Wide(z) : Wide(z), z);

            model.Beam(At(side, -10), At(side, high), 5, steel);
            // Six steps of 42 end at 252, below the top at 270. Steps 1 and 4 get a rusty
            // diagonal.
            for (int step = 0; step < 6; step++)
            {
                float z = step * 42;
                model.Beam(At(side, z), At(side + 1, z + 42), 2.6f, step % 3 == 1 ? rust : steel);
                model.Beam(At(side, z + 42), At(side + 1, z + 42), 2.6f, steel);
            }
        }

        // the arms at both sides, with ceramic insulators
        foreach (int side in (int[])[-1, 1])
        {
            model.Beam(new(0, 0, 232), new(0, side * 56, 232), 5, steel);
            model.Beam(new(0, 0, 262), new(0, side * 56, 234), 3, steel);
            model.Cylinder(0, side * 52, 216, 5, 14, glaze);
        }

        model.Place = Matrix4x4.Identity;
        return model;
    }
}
