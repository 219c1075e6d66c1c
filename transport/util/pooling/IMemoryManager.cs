namespace Tarnel.Util.Pooling;

/// <summary>Provides reusable arrays, and streams that use them, so that most messages need no new arrays.</summary>
public interface IMemoryManager
{
    int DefaultBufferSize { get; }

    /// <summary>Returns an array of at least this length. It may still contain data from its previous use.</summary>
    byte[] RentArray(int minimumLength);

    void ReturnArray(byte[] array, bool clearArray = false);

    /// <summary>
    /// Returns an empty stream with a capacity of at least <paramref name="length"/> bytes. Disposing it makes the memory available again.
    /// </summary>
    PooledMemoryStream GetStream(int length = 0) => new(this, length);

    /// <summary>Returns a stream with a copy of the bytes. Its position is at the start.</summary>
    PooledMemoryStream GetStream(ReadOnlySpan<byte> segment) => new(this, segment);

    // The overloads with a Guid return a stream with this id. The game does not use them. They are kept for other programs that use this
    // library.

    PooledMemoryStream GetStream(Guid streamGuid) => GetStream().With(streamGuid);

    PooledMemoryStream GetStream(int length, Guid streamGuid) => GetStream(length).With(streamGuid);

    /// <summary>Returns an empty stream. It always uses a single array, regardless of <paramref name="contiguous"/>.</summary>
    PooledMemoryStream GetStream(int length, bool contiguous, Guid streamGuid) => GetStream(length).With(streamGuid);

    PooledMemoryStream GetStream(ArraySegment<byte> segment, Guid streamGuid) => GetStream(segment.AsSpan()).With(streamGuid);
}
