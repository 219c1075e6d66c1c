using NVorbis;

namespace Cinderlot.Engine.Audio;

/// <summary>A stereo sound as a sequence of samples.</summary>
internal interface ISoundSource : IDisposable
{
    /// <summary>
    /// The total number of samples of each channel. For a looping sound, this is the length of one repetition.
    /// </summary>
    long Length { get; }

    /// <summary>Reads the next sample. Returns false at the end, which a looping sound never reaches.</summary>
    bool TryRead(out float left, out float right);
}

/// <summary>Decodes an Ogg Vorbis file while it plays.</summary>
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

        // The sound repeats by opening the file again, because seeking to the start skips the first samples of some files.
        reader.Dispose();
        reader = new VorbisReader(file);
        count = reader.ReadSamples(buffer, 0, buffer.Length);
    }
}
