namespace Tarnel.Util.Pooling;

/// <summary>The source of the scratch arrays and message bodies that would otherwise be allocated for each message.</summary>
public interface IMemoryManager
{
    int DefaultBufferSize { get; }

    /// <summary>An array of at least that length, with whatever its last user left in it.</summary>
    byte[] RentArray(int minimumLength);

    void ReturnArray(byte[] array, bool clearArray = false);

    /// <summary>An empty stream with room for <paramref name="length"/> bytes; disposing it gives the room back.</summary>
    PooledMemoryStream GetStream(int length = 0) => new(this, length);

    /// <summary>A stream that holds a copy of the bytes, positioned at their start.</summary>
    PooledMemoryStream GetStream(ReadOnlySpan<byte> segment) => new(this, segment);

    // The forms with an identifier are promised to callers; the game itself does not use them.

    PooledMemoryStream GetStream(Guid streamGuid) => GetStream().With(streamGuid);

    PooledMemoryStream GetStream(int length, Guid streamGuid) => GetStream(length).With(streamGuid);

    /// <summary>The room of a stream is always one array, whether or not that is asked for.</summary>
    PooledMemoryStream GetStream(int length, bool contiguous, Guid streamGuid) => GetStream(length).With(streamGuid);

    PooledMemoryStream GetStream(ArraySegment<byte> segment, Guid streamGuid) => GetStream(segment.AsSpan()).With(streamGuid);
}
