/*
 * Builds the wreck from boxes, beams and tubes in the lorry's own upright coordinates, where x
 * runs along the vehicle from the bed to the bonnet. One matrix, set before the first shape, then
 * tilts and sinks everything together, so parts can be moved without regard to the tilt.
 */
using System.Numerics;

namespace Cinderlot.Land;

/// <summary>A lorry without its cover. Only the metal hoops and a piece of the cloth are left.</summary>
internal static class Lorry
{
    public static Model Build()
    {
        var lorry = new Model();
        int paint = lorry.Add(Look.Post, 0x8E5138, 17);
        int bed = lorry.Add(Look.Post, 0x7A5C44, 10);
        int dark = lorry.Add(Look.Plain, 0x2E2827);
        int steel = lorry.Add(Look.Plain, 0x7C6252);
        int cloth = lorry.Add(Look.Canvas, 0xB9A27C, 16);
        // The order matters: the shift of -12 comes last and is therefore neither scaled nor
        // rotated.
        lorry.Place = Matrix4x4.CreateScale(.84f) * Matrix4x4.CreateRotationY(-.07f) * Matrix4x4.CreateRotationX(.10f)
            * Matrix4x4.CreateRotationZ(-.3f) * Matrix4x4.CreateTranslation(0, 0, -12);
        lorry.Box(-126, -30, 18, 178, 60, 9, bed);
        lorry.Box(-126, -32, 18, 178, 4, 22, paint);
        lorry.Box(-126, 28, 18, 178, 4, 22, paint);
        for (int i = 0; i < 7; i++)
        {
            float x = -122 + i * 28;
            Vector3 before = new(x, -30, 38);
            for (int part = 1; part <= 8; part++)
            {
                (float up, float across) = MathF.SinCos(part * MathF.PI / 8);
                Vector3 next = new(x, -30 * across, 38 + up * 46);
                // The fifth hoop, at x = -10, keeps three segments and breaks off shortly before
                // its top.
                if (i != 4 || part < 4) lorry.Beam(before, next, 3.4f, steel);
                before = next;
            }
        }
        lorry.Box(-122, 8, 76, 58, 20, 2, cloth);
        lorry.Box(62, -31, 12, 54, 62, 58, paint);
        lorry.Box(66, -26, 70, 44, 52, 3, steel);
        lorry.Box(70, -32, 42, 32, 2, 20, dark);
        lorry.Box(115.5f, -26, 42, 2, 52, 20, dark);
        lorry.Box(116, -26, 12, 26, 52, 26, paint);
        foreach (float x in (float[])[-96, -62, 106]) lorry.Tube(new(x, -36, 14), new(x, -26, 14), 16, dark);
        return lorry;
    }
}
