using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// Draws roads into a plan. Green up to half is a dirt track, above it asphalt; red is paint. Where sand lies on a road, alpha tells how
/// much of it is left bare.
/// </summary>
internal static class Roads
{
    private const float NarrowestWidth = 38, WidestWidth = 62;

    /// <summary>The corners where roads meet are filled up to this round.</summary>
    private const float CornerRadius = 30;

    private const float SandReach = 180;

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

        foreach (RoadNet.Road road in net.Roads) BlowSandOver(canvas, road, net);

        void Pave(float width, byte green)
        {
            brush.StrokeWidth = width - NarrowestWidth;
            brush.Color = new SKColor(0, green, 0);
            canvas.DrawPath(surface, brush);
        }
    }

    /// <summary>The ground that the narrowest roads cover, in one piece and with round corners where they meet.</summary>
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

    /// <summary>Whole dashes, and none where another road joins.</summary>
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

    /// <summary>Covers its ends, and leaves the roads alone that branch off or pass close by.</summary>
    private static void BlowSandOver(SKCanvas canvas, RoadNet.Road road, RoadNet net)
    {
        canvas.Save();
        using SKPath others = net.Lines(except: road);
        using SKPath kept = Outline(others, WidestWidth);
        canvas.ClipPath(kept, SKClipOperation.Difference, antialias: true);

        using var measure = new SKPathMeasure(road.Line);
        foreach (SKPoint end in road.Ends) BlowSandOver(canvas, measure, end == road.Line[0] ? 0 : measure.Length, SandReach);
        canvas.Restore();

        foreach ((float at, float reach) in FindDrifts(road, measure, others)) BlowSandOver(canvas, measure, at, reach);
    }

    /// <summary>Sand comes from the sides, so the middle of a road stays bare for longer.</summary>
    private static void BlowSandOver(SKCanvas canvas, SKPathMeasure road, float at, float reach)
    {
        using var middles = new SKPathBuilder();
        road.GetSegment(0, at - reach * .48f, middles, startWithMoveTo: true);
        road.GetSegment(at + reach * .48f, road.Length, middles, startWithMoveTo: true);
        using SKPath line = middles.Detach();
        using SKPath bare = Outline(line, 26);

        SKPoint middle = road.GetPosition(at);
        using var round = new SKPathBuilder();
        round.AddCircle(middle.X, middle.Y, reach);
        using SKPath around = round.Detach();
        using SKPath covered = around.Op(bare, SKPathOp.Difference);

        // Nothing is left of the round cap of a line.
        using var sand = SKShader.CreateRadialGradient(
            middle, reach, [SKColors.Black, SKColors.Black, SKColors.Transparent], [0, .18f, 1], SKShaderTileMode.Clamp);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 12);
        using var brush = new SKPaint { Shader = sand, MaskFilter = soft, BlendMode = SKBlendMode.DstOut };
        canvas.DrawPath(covered, brush);
    }

    /// <summary>Where a road crosses a dune, sand lies on it from side to side.</summary>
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
            yield return (at, 100 + 90 * Math.Min(height, 1));
        }
    }

    /// <summary>How high the dunes are around a point of a road.</summary>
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
