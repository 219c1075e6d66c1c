namespace Brassfold.Cinderlot;

/// <summary>A random number generator whose state consists of its seed and the number of generated values.</summary>
public interface ISerializableRandom : IRandom, ICloneable<ISerializableRandom>
{
    int Seed { get; }

    int Step { get; }
}
