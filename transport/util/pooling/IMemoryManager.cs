namespace Tarnel.Util.Pooling;

/// <summary>The source of the scratch arrays and message bodies that would otherwise be allocated for each message.</summary>
public interface IMemoryManager
{
    int DefaultBufferSize { get; }

    /// <summary>An array of at least that length, with whatever its last user left in it.</summary>
    byte[] RentArray(int minimumLength);

    void ReturnArray(byte[] array, bool clearArray = false);

    /// <summary>An empty stream with room for <paramref name="length"/> bytes; disposing it gives the room back.</summary>
    PooledMemoryStream GetStream(int length = 0);

    /// <summary>A stream that holds a copy of the bytes, positioned at their start.</summary>
    PooledMemoryStream GetStream(ReadOnlySpan<byte> segment);
}
