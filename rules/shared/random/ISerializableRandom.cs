namespace Brassfold.Cinderlot;

/// <summary>A generator whose whole state is the pair of its seed and the number of draws made.</summary>
public interface ISerializableRandom : IRandom, ICloneable<ISerializableRandom>
{
    int Seed { get; }

    int Step { get; }
}
