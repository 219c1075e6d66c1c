namespace Brassfold.Cinderlot;

/// <summary>Something that can be compared with another field by field.</summary>
public interface IEqualByValue<in T>
{
    bool IsEqualByValueTo(T other);
}
