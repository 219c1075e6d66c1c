using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// Draws roads into the <see cref="GroundPlan"/>. Low green values are dirt tracks, and high ones are asphalt. Red values up to one half
/// are ruts, and higher values are paint. Alpha shows how much of the road is free of sand.
/// </summary>
internal static class Roads
{
    private const float NarrowestWidth = 38, WidestWidth = 62;

    /// <summary>The radius of the rounded corners between joining roads.</summary>
    private const float CornerRadius = 30;

    /// <summary>
    /// The distance in pixels from the end of a road at which the road begins to disappear under sand. The second value applies to maps
    /// whose roads are otherwise free of sand.
    /// </summary>
    private const float SandReach = 460, SweptReach = 300;

    public static void Draw(SKCanvas canvas, Location place)
    {
        RoadNet net = RoadNet.Of(place);
        using SKPath surface = Merge(net);
        using var brush = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeJoin = SKStrokeJoin.Round,
            BlendMode = SKBlendMode.Lighten,
        };
        Pave(WidestWidth, green: 40);
        Pave(50, green: 90);
        Pave(NarrowestWidth, green: 120);
        if (place.Biome is not (Biome.Forest or Biome.Church))
        {
            Pave(56, green: 160);
            Pave(50, green: 255);
            foreach (RoadNet.Road road in net.Roads) PaintCentreLine(canvas, road, net);
        }

        foreach (RoadNet.Road road in net.Roads) PressRuts(canvas, road);
        foreach (RoadNet.Road road in net.Roads)
        {
            BlowSandOverEnds(canvas, road, net, place.IsSwept ? SweptReach : SandReach);
            if (!place.IsSwept) BlowDriftsOver(canvas, road, net);
        }

        void Pave(float width, byte green)
        {
            brush.StrokeWidth = width - NarrowestWidth;
            brush.Color = new SKColor(0, green, 0);
            canvas.DrawPath(surface, brush);
        }
    }

    /// <summary>Returns one outline for all roads at their narrowest width. Its corners are rounded where roads meet.</summary>
    private static SKPath Merge(RoadNet net)
    {
        using SKPath lines = net.Lines();
        using SKPath wide = Outline(lines, NarrowestWidth + 2 * CornerRadius);
        using SKPath whole = wide.Simplify();
        using SKPath rim = Outline(whole, 2 * CornerRadius);
        return whole.Op(rim, SKPathOp.Difference);
    }

    private static SKPath Outline(SKPath path, float width)
    {
        using var pen = new SKPaint
        {
            IsStroke = true,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        return pen.GetFillPath(path) ?? new SKPath();
    }

    /// <summary>Draws the dashed centre line of a road. Dashes that would reach into a junction are left out completely.</summary>
    private static void PaintCentreLine(SKCanvas canvas, RoadNet.Road road, RoadNet net)
    {
        const float dash = 28, gap = 30;
        using SKPath others = net.Lines(except: road);
        using SKPath junctions = Outline(others, WidestWidth * 2);
        using var measure = new SKPathMeasure(road.Line);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = 4.5f,
            Color = new SKColor(255, 255, 0),
            BlendMode = SKBlendMode.Lighten,
        };
        for (float from = gap; from < measure.Length; from += dash + gap)
        {
            using var part = new SKPathBuilder();
            if (!measure.GetSegment(from, from + dash, part, startWithMoveTo: true)) continue;

            using SKPath line = part.Detach();
            if (!line.Points.Any(point => junctions.Contains(point.X, point.Y))) canvas.DrawPath(line, paint);
        }
    }

    /// <summary>Draws the ruts of car wheels. They are visible only where a thin layer of sand covers the road.</summary>
    private static void PressRuts(SKCanvas canvas, RoadNet.Road road)
    {
        const float apart = 25, width = 8;
        using SKPath outside = Outline(road.Line, apart + width);
        using SKPath inside = Outline(road.Line, apart - width);
        using SKPath ruts = outside.Op(inside, SKPathOp.Difference);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.4f);
        using var brush = new SKPaint { MaskFilter = soft, Color = new SKColor(100, 0, 0), BlendMode = SKBlendMode.Lighten };
        canvas.DrawPath(ruts, brush);
    }

    /// <summary>Covers the ends of a road with sand, but not the other roads nearby.</summary>
    private static void BlowSandOverEnds(SKCanvas canvas, RoadNet.Road road, RoadNet net, float reach)
    {
        canvas.Save();
        using SKPath others = net.Lines(except: road);
        using SKPath kept = Outline(others, WidestWidth);
        canvas.ClipPath(kept, SKClipOperation.Difference, antialias: true);
        foreach (SKPoint end in road.Ends) BlowSandOver(canvas, end, reach, most: 1);
        canvas.Restore();
    }

    /// <summary>
    /// Covers parts of a road with a thin layer of sand. The ruts and some asphalt stay visible, so that it does not look like the end of
    /// the road.
    /// </summary>
    private static void BlowDriftsOver(SKCanvas canvas, RoadNet.Road road, RoadNet net)
    {
        using SKPath others = net.Lines(except: road);
        using var measure = new SKPathMeasure(road.Line);
        foreach ((float at, float reach) in FindDrifts(road, measure, others))
            BlowSandOver(canvas, measure.GetPosition(at), reach, most: .56f);
    }

    /// <param name="most">How much of the road is covered in the middle of the sand, from 0 to 1.</param>
    private static void BlowSandOver(SKCanvas canvas, SKPoint middle, float reach, float most)
    {
        SKColor thick = SKColors.Black.WithAlpha((byte)(255 * most));
        using var sand = SKShader.CreateRadialGradient(
            middle, reach, [thick, thick, SKColors.Transparent], [0, .06f, 1], SKShaderTileMode.Clamp);
        using var brush = new SKPaint { Shader = sand, BlendMode = SKBlendMode.DstOut };
        canvas.DrawCircle(middle, reach, brush);
    }

    /// <summary>Returns the positions where a road crosses a dune and is covered by sand.</summary>
    private static IEnumerable<(float At, float Reach)> FindDrifts(RoadNet.Road road, SKPathMeasure measure, SKPath others)
    {
        const float step = 20, apart = 520, leastHeight = .3f;
        using SKPath junctions = Outline(others, WidestWidth * 8);
        float next = 0;
        for (float at = step; at < measure.Length - step; at += step)
        {
            float height = DuneOn(measure, at);
            if (at < next || height < leastHeight || height < DuneOn(measure, at - step) || height < DuneOn(measure, at + step)) continue;

            SKPoint middle = measure.GetPosition(at);
            if (junctions.Contains(middle.X, middle.Y) || road.Ends.Exists(end => SKPoint.Distance(end, middle) < apart)) continue;

            next = at + apart;
            yield return (at, 190 + 90 * Math.Min(height, 1));
        }
    }

    /// <summary>Returns the average height of the dunes around a point of a road.</summary>
    private static float DuneOn(SKPathMeasure measure, float at)
    {
        float sum = 0;
        for (int i = -3; i <= 3; i++)
        {
            SKPoint point = measure.GetPosition(Math.Clamp(at + i * 25, 0, measure.Length));
            sum += CellFields.DuneAt(point.X, point.Y);
        }

        return sum / 7;
    }
}
