namespace Brassfold.Cinderlot;

/// <summary>An object that can create an independent copy of itself.</summary>
public interface ICloneable<out T>
{
    T Clone();
}
