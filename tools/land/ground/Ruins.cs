using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// Draws ruined buildings, car wrecks and bones into the <see cref="GroundPlan"/>. The blue value is the height (255 means
/// 100 pixels), and the red value is the material.
/// </summary>
internal static class Ruins
{
    private const byte Concrete = 0, Floor = 64, Rust = 128, Dark = 192, Bone = 255;
    private const byte Wreck = 1; // added to the number of a material to mark a wreck; the colour stays the same

    public static void Draw(SKCanvas canvas, Location place, SKRect area)
    {
        using var brush = new SKPaint { IsAntialias = false, BlendMode = SKBlendMode.Src };
        var reach = SKRect.Inflate(area, 130, 130);
        for (int column = 0; column < place.Cols; column++)
            for (int row = 0; row < place.Rows; row++)
            {
                var (x, y) = place.Centre(column, row);
                if (!reach.Contains(x, y)) continue;

                var random = new Rng(column, row, place.Seed + 5);
                canvas.Save();
                if (place.Walls[column, row] == Wall.Ruin)
                {
                    canvas.Translate(x, y);
                    canvas.Scale(1, Camera.SinP);
                    new Sketch(canvas, brush, random).House();
                }
                else if (IsFree(place, column, row) && random.Chance(place.Biome == Biome.Forest ? .03f : .05f))
                {
                    float turn = random.F(0, 360);
                    canvas.Translate(x + random.F(-34, 34), y + random.F(-30, 30));
                    canvas.Scale(1, Camera.SinP);
                    canvas.RotateDegrees(turn);
                    new Sketch(canvas, brush, random).WreckOrBones();
                }
                canvas.Restore();
            }
    }

    public static bool IsWreck(uint plan) => (plan >> 16 & 255) is Rust + Wreck or Floor + Wreck or Dark + Wreck;

    private static bool IsFree(Location place, int column, int row) =>
        place.Cells[column, row] != 0 && !RoadNet.Of(place).Cells.Contains((column, row)) && (column, row) != place.Recall;

    /// <summary>Draws a single object around the origin of the canvas.</summary>
    private sealed class Sketch(SKCanvas canvas, SKPaint brush, Rng random)
    {
        private const float Thickness = 9;

        public void House()
        {
            canvas.RotateDegrees(random.F(-9, 9));
            float a = random.F(58, 66);
            float b = random.F(60, 72);
            Box(-a, -b, 2 * a, 2 * b, 3, Floor);
            for (int i = 0; i < 5; i++)
            {
                float x = random.F(-a, a - 24);
                float y = random.F(-b, b - 24);
                float width = random.F(10, 26);
                float depth = random.F(8, 22);
                Box(x, y, width, depth, random.F(5, 13), random.Chance(.3f) ? Rust : Concrete);
            }

            float high = random.F(58, 78);
            BrokenWall(new(-a, -b), new(a, -b), high, high * .7f);
            BrokenWall(new(-a, -b), new(-a, b), high, high * .35f, door: .7f);
            float middle = random.F(-a * .2f, a * .3f);
            BrokenWall(new(middle, -b), new(middle, b * .3f), high * .6f, high * .25f, door: .5f);
            BrokenWall(new(a, -b), new(a, b), high * .65f, high * .15f, door: .35f);
            BrokenWall(new(-a, b), new(a * .5f, b), high * .32f, high * .12f, door: .6f);
        }

        public void WreckOrBones()
        {
            if (random.Chance(.7f)) Car();
            else Bones();
        }

        /// <summary>Draws a wall whose height decreases from one end to the other. Some pieces are much lower.</summary>
        /// <param name="door">The position of the door, as a fraction of the wall's length, or -1 for a wall without a door.</param>
        private void BrokenWall(SKPoint from, SKPoint to, float height, float endHeight, float door = -1)
        {
            const int Pieces = 9;
            float dx = (to.X - from.X) / Pieces;
            float dy = (to.Y - from.Y) / Pieces;
            for (int i = 0; i < Pieces; i++)
            {
                float along = (i + .5f) / Pieces;
                float z = (height + (endHeight - height) * along) * random.F(.86f, 1.08f);
                if (MathF.Abs(along - door) < .1f) continue;

                if (random.Chance(.12f)) z *= .35f;
                float x = from.X + dx * i;
                float y = from.Y + dy * i;
                Box(
                    Math.Min(x, x + dx) - Thickness / 2, Math.Min(y, y + dy) - Thickness / 2,
                    Math.Abs(dx) + Thickness, Math.Abs(dy) + Thickness, z, Concrete);
            }
        }

        private void Car()
        {
            float size = random.F(.85f, 1.05f);
            canvas.Scale(size, size);
            byte paint = (byte)((random.Chance(.6f) ? Rust : Floor) + Wreck);
            Box(-30, -14, 60, 28, 11, paint, corner: 7);
            Box(-16, -12, 32, 24, 19, Dark + Wreck, corner: 5);
            Box(-10, -10.5f, 21, 21, 21, paint, corner: 3);
            if (random.Chance(.5f)) Box(16, -9, 10, 18, 8, Dark + Wreck);
        }

        private void Bones()
        {
            Box(-44, -2, 84, 4, 8, Bone, corner: 2);
            for (int rib = 0; rib < 7; rib++)
            {
                float half = 22 - MathF.Abs(rib - 3) * 2.6f;
                Box(-30 + rib * 9, -half, 3, half * 2, 13 - MathF.Abs(rib - 3), Bone, corner: 1);
            }

            Box(36, -8, 20, 16, 13, Bone, corner: 6);
            Box(46, -5, 5, 4, 8, Dark);
            Box(46, 1, 5, 4, 8, Dark);
        }

        private void Box(float x, float y, float width, float depth, float height, byte material, float corner = 0)
        {
            brush.Color = new SKColor(material, 0, (byte)Math.Clamp(height * 2.55f, 1, 255));
            if (corner > 0) canvas.DrawRoundRect(x, y, width, depth, corner, corner, brush);
            else canvas.DrawRect(x, y, width, depth, brush);
        }
    }
}
