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
internal sealed class VorbisSource : ISoundSource
{
    private readonly float[] buffer = new float[4096];
    private readonly FileStream file;
    private readonly bool loops;
    private VorbisReader reader;
    private int position;
    private int count;

    public VorbisSource(string path, bool loops)
    {
        this.loops = loops;
        file = File.OpenRead(path);
        reader = Decode();
    }

    public long Length => reader.TotalSamples;

    public bool TryRead(out float left, out float right)
    {
        if (position >= count) Refill();
        (left, right) = position < count ? (buffer[position], buffer[position + reader.Channels - 1]) : default;
        position += reader.Channels;
        return count > 0;
    }

    public void Dispose()
    {
        reader.Dispose();
        file.Dispose();
    }

    private VorbisReader Decode() => new(file, closeOnDispose: false);

    private void Refill()
    {
        position = 0;
        count = reader.ReadSamples(buffer, 0, buffer.Length);
        if (count > 0 || !loops) return;

        // The sound repeats with a new reader, because seeking to the start skips the first samples of some files. The file stays open,
        // because another program may have locked it in the meantime.
        reader.Dispose();
        file.Position = 0;
        reader = Decode();
        count = reader.ReadSamples(buffer, 0, buffer.Length);
    }
}
