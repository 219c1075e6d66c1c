namespace Brassfold.Cinderlot;

/// <summary>Something that can make an independent copy of itself.</summary>
public interface ICloneable<out T>
{
    T Clone();
}
