using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Where the finished pictures go.</summary>
internal sealed class ArtFolder(string path)
{
    /// <summary>Removes the chunks of a land, so that none is left over when it has become smaller.</summary>
    public void Clear(string folder)
    {
        string full = Path.Combine(path, folder);
        if (Directory.Exists(full)) Directory.Delete(full, recursive: true);
    }

    public void Save(SKBitmap picture, string name, float quality = 92) =>
        Write(picture, name, new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, quality));

    /// <summary>For pictures whose colours are numbers to reckon with.</summary>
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
