using SkiaSharp;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Images that are arranged on one sheet, row by row from the upper left.</summary>
internal sealed class SpriteSheet : IDisposable
{
    private readonly SKImage[] images;

    public SpriteSheet(string path, int columns, int rows)
    {
        using SKImage sheet = Stage.Current.Resources.Decode(path);
        int width = sheet.Width / columns;
        int height = sheet.Height / rows;
        images =
        [
            .. from row in Enumerable.Range(0, rows)
               from column in Enumerable.Range(0, columns)
               select sheet.Subset(SKRectI.Create(column * width, row * height, width, height)),
        ];
        Sprites = Array.ConvertAll(images, image => Sprite.FromImage(path, image));
    }

    public IReadOnlyList<Sprite> Sprites { get; }

    public void Dispose() => Array.ForEach(images, image => image.Dispose());
}
