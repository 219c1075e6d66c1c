using NVorbis;

namespace Cinderlot.Engine.Audio;

/// <summary>A sound as a row of samples for the left and the right ear.</summary>
internal interface ISoundSource : IDisposable
{
    /// <summary>In samples, once through.</summary>
    long Length { get; }

    /// <summary>False at the end, which a loop never reaches.</summary>
    bool TryRead(out float left, out float right);
}

/// <summary>Decodes an Ogg Vorbis file piece by piece while it plays.</summary>
internal sealed class VorbisSource(string file, bool loops) : ISoundSource
{
    private readonly float[] buffer = new float[4096];
    private VorbisReader reader = new(file);
    private int position;
    private int count;

    public long Length => reader.TotalSamples;

    public bool TryRead(out float left, out float right)
    {
        if (position >= count) Refill();
        (left, right) = position < count ? (buffer[position], buffer[position + reader.Channels - 1]) : default;
        position += reader.Channels;
        return count > 0;
    }

    public void Dispose() => reader.Dispose();

    private void Refill()
    {
        position = 0;
        count = reader.ReadSamples(buffer, 0, buffer.Length);
        if (count > 0 || !loops) return;

        // Opened anew: seeking does not land on the very first sample, and the loop would click.
        reader.Dispose();
        reader = new VorbisReader(file);
        count = reader.ReadSamples(buffer, 0, buffer.Length);
    }
}
