using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Draws the map markers of monsters and quests. The tip of each marker is at the origin, on the ground.</summary>
internal static class MapMarkers
{
    private static readonly SKColor Bone = new(0xFA, 0xEE, 0xD6), Dark = new(0x1C, 0x1A, 0x1A), Rim = new(0x24, 0x16, 0x12);

    /// <summary>A green disc for monsters of low threat.</summary>
    public static void DrawLow(SKCanvas canvas) => DrawMonster(canvas, 1, .95f, new(0x6F, 0xA8, 0x4F), "crossed-swords");

    /// <summary>A larger orange disc with four spikes for monsters of medium threat.</summary>
    public static void DrawMedium(SKCanvas canvas) => DrawMonster(canvas, 2, 1.08f, new(0xE0, 0x9A, 0x2E), "skull-crossed-bones");

    /// <summary>The largest disc, red with a ring of spikes, for monsters of high threat.</summary>
    public static void DrawHigh(SKCanvas canvas) => DrawMonster(canvas, 3, 1.24f, new(0xD8, 0x4A, 0x38), "daemon-skull");

    public static void DrawQuestion(SKCanvas canvas)
    {
        const float y = -66, r = 52;
        using var paint = new SKPaint { IsAntialias = true };
        DrawStalk(canvas, paint, 15, y + r * .7f, new SKColor(0x8A, 0x5E, 0x28));

        using SKPath outer = Hexagon(y, r), inner = Hexagon(y, r * .83f);
        canvas.Save();
        canvas.Translate(3.5f, 4);
        Fill(canvas, paint, outer, Rim);
        canvas.Restore();
        SKColor[] gold = [new(0xFF, 0xEC, 0xBC), new(0xF0, 0xBE, 0x5A), new(0x8A, 0x5A, 0x22)];
        Fill(canvas, paint, outer, Across(r, y, gold));
        SKColor[] hollow = [new(0xA8, 0x6E, 0x22), new(0x33, 0x22, 0x16)];
        Fill(canvas, paint, inner, SKShader.CreateRadialGradient(new(-6, y - 8), r, hollow, SKShaderTileMode.Clamp));
        MarkerIcons.DrawLetter(canvas, "?", y);
    }

    /// <summary>Draws the shadow of a marker. It is a separate image, which all markers share.</summary>
    public static void DrawShadow(SKCanvas canvas)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4);
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(24, 12, 10, 125), MaskFilter = blur };
        using var outline = new SKPathBuilder();
        outline.MoveTo(-8, 3);
        outline.QuadTo(26, -28, 78, -30);
        outline.QuadTo(112, -20, 84, -3);
        outline.QuadTo(40, 8, 6, 5);
        outline.Close();
        using SKPath shadow = outline.Detach();
        canvas.DrawPath(shadow, paint);
    }

    private static void DrawMonster(SKCanvas canvas, int threat, float size, SKColor colour, string icon)
    {
        float y = -56 * size;
        float r = 43 * size;
        using var paint = new SKPaint { IsAntialias = true };
        DrawStalk(canvas, paint, 15 * size, y + r * .82f, Mix(colour, Dark, .45f));
        if (threat > 1)
        {
            using SKPath spikes = threat == 2 ? Star(0, y, 4, r + 15 * size, r * .80f, 45) : Star(0, y, 10, r + 17 * size, r * .92f);
            canvas.Save();
            canvas.Translate(3, 4);
            Fill(canvas, paint, spikes, new SKColor(0x24, 0x14, 0x12));
            canvas.Restore();
            SKColor[] metal = [Mix(colour, Bone, .38f), Mix(colour, Dark, .45f)];
            Fill(canvas, paint, spikes, SKShader.CreateLinearGradient(new(-r, y - r), new(r, y + r), metal, SKShaderTileMode.Clamp));
        }

        DrawDisc(canvas, y, r, colour, size);
        MarkerIcons.DrawIcon(canvas, icon, y, r * 1.30f);
        for (int i = 0; i < 3; i++)
        {
            float x = (i - 1) * 15 * size;
            using SKPath under = Star(x, y + r * .97f, 4, 8.5f * size, 5 * size), stud = Star(x, y + r * .97f, 4, 6 * size, 3.6f * size);
            Fill(canvas, paint, under, Dark);
            Fill(canvas, paint, stud, i < threat ? Bone : new SKColor(0x5A, 0x48, 0x3C));
        }
    }

    private static void DrawStalk(SKCanvas canvas, SKPaint paint, float half, float top, SKColor colour)
    {
        using SKPath stalk = Picture.Outline(new(-half, top), new(0, 3), new(half, top));
        Fill(canvas, paint, stalk, colour);
    }

    private static void DrawDisc(SKCanvas canvas, float y, float r, SKColor colour, float size)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Rim };
        canvas.DrawCircle(3.5f * size, y + 4 * size, r, paint);
        paint.Color = SKColors.White;
        paint.Shader = Across(r, y, [Mix(colour, Bone, .50f), colour, Mix(colour, Dark, .5f)]);
        canvas.DrawCircle(0, y, r, paint);
        SKColor[] hollow = [Mix(colour, Dark, .22f), new(28, 26, 26)];
        paint.Shader = SKShader.CreateRadialGradient(new(-r * .15f, y - r * .2f), r * 1.05f, hollow, SKShaderTileMode.Clamp);
        canvas.DrawCircle(0, y, r * .84f, paint);
    }

    private static SKShader Across(float r, float y, SKColor[] colours) =>
        SKShader.CreateLinearGradient(new(-r, y - r * .6f), new(r, y + r * .7f), colours, [0, .45f, 1], SKShaderTileMode.Clamp);

    private static void Fill(SKCanvas canvas, SKPaint paint, SKPath shape, SKColor colour)
    {
        paint.Shader = null;
        paint.Color = colour;
        canvas.DrawPath(shape, paint);
    }

    private static void Fill(SKCanvas canvas, SKPaint paint, SKPath shape, SKShader shader)
    {
        paint.Shader = shader;
        paint.Color = SKColors.White;
        canvas.DrawPath(shape, paint);
    }

    private static SKPath Star(float x, float y, int points, float outer, float inner, float turn = 0)
    {
        var corners = new SKPoint[points * 2];
        for (int i = 0; i < corners.Length; i++)
        {
            float angle = (i / (float)points * 180 + turn) * MathF.PI / 180;
            float r = i % 2 == 0 ? outer : inner;
            corners[i] = new(x + MathF.Sin(angle) * r, y - MathF.Cos(angle) * r);
        }
        return Picture.Outline(corners);
    }

    private static SKPath Hexagon(float y, float r)
    {
        var corners = new SKPoint[6];
        for (int i = 0; i < corners.Length; i++)
        {
            float angle = i * MathF.PI / 3 + MathF.PI / 6;
            corners[i] = new(MathF.Cos(angle) * r, y + MathF.Sin(angle) * r);
        }
        return Picture.Outline(corners);
    }

    public static SKColor Mix(SKColor a, SKColor b, float t) => new(
        (byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t), (byte)(a.Blue + (b.Blue - a.Blue) * t), a.Alpha);
}
