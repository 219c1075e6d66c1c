using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>Triangles with an image on them. To change them, assign new arrays.</summary>
public sealed class MeshRenderer : Renderer
{
    public Sprite? Sprite { get; set => SetAndRepaint(ref field, value); }
    public Vector3[] Vertices { get; set => SetAndRepaint(ref field, value); } = [];

    /// <summary>The position of each vertex in the image, as fractions of its width and height. (0, 0) is the lower left corner.</summary>
    public Vector2[] TexturePoints { get; set => SetAndRepaint(ref field, value); } = [];

    /// <summary>Three vertex indices for each triangle.</summary>
    public ushort[] Triangles { get; set => SetAndRepaint(ref field, value); } = [];

    protected internal override SKRect PaintBounds =>
        Vertices.Length == 0
            ? default
            : Rect.FromCorners(Vertices.Aggregate(Vector3.Min).XY(), Vertices.Aggregate(Vector3.Max).XY()).ToSkia();

    protected internal override void Paint(Painter painter)
    {
        SKImage? image = Sprite?.PlainImage;
        SKPaint brush = image is null ? painter.Brush(painter.Tint) : painter.PictureBrush(painter.Tint);
        using SKShader? texture = image?.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Painter.Smooth);
        brush.Shader = texture;

        SKPoint[] points = Array.ConvertAll(Vertices, vertex => vertex.XY().ToSkia());
        SKPoint[]? texturePixels = image is null
            ? null
            : Array.ConvertAll(TexturePoints, p => new SKPoint(p.X * image.Width, (1 - p.Y) * image.Height));
        painter.Canvas.DrawVertices(SKVertexMode.Triangles, points, texturePixels!, null!, Triangles, brush);
    }
}
