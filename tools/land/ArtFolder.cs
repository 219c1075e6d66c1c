using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>The folder in which the finished images are saved.</summary>
internal sealed class ArtFolder(string path)
{
    /// <summary>Deletes all image tiles of a map. Otherwise, some old tiles would remain if the new map is smaller.</summary>
    public void Clear(string folder)
    {
        string full = Path.Combine(path, folder);
        if (Directory.Exists(full)) Directory.Delete(full, recursive: true);
    }

    public void Save(SKBitmap picture, string name, float quality = 92) =>
        Write(picture, name, new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, quality));

    /// <summary>Saves an image without loss of quality, because its colours are data.</summary>
    public void SaveExactly(SKBitmap picture, string name) =>
        Write(picture, name, new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 70));

    private void Write(SKBitmap picture, string name, SKWebpEncoderOptions options)
    {
        string file = Path.Combine(path, name + ".webp");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using FileStream output = File.Create(file);
        using SKPixmap pixels = picture.PeekPixels();
        if (!pixels.Encode(output, options)) throw new IOException($"{file} could not be encoded");
    }
}
