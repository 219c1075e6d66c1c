using System.Buffers;

namespace Tarnel.Util.Pooling;

/// <summary>Provides arrays and streams from one array pool.</summary>
public sealed class MemoryManager(ArrayPool<byte> arrayPool) : IMemoryManager
{
    // Larger arrays are not pooled. Otherwise, the memory of a single huge message would stay in the pool.
    private const int MaximumPooledSize = 1024 * 1024;

    public static MemoryManager Shared { get; } = new(ArrayPool<byte>.Shared);

    public int DefaultBufferSize { get; set; } = 8192;

    public byte[] RentArray(int minimumLength) =>
        minimumLength <= MaximumPooledSize ? arrayPool.Rent(minimumLength) : GC.AllocateUninitializedArray<byte>(minimumLength);

    public void ReturnArray(byte[] array, bool clearArray = false)
    {
        if (array.Length <= MaximumPooledSize) arrayPool.Return(array, clearArray);
    }

    public PooledMemoryStream GetStream(int length = 0) => new(this, length);
    public PooledMemoryStream GetStream(ReadOnlySpan<byte> segment) => new(this, segment);
    public PooledMemoryStream GetStream(Guid streamGuid) => GetStream().With(streamGuid);
    public PooledMemoryStream GetStream(int length, Guid streamGuid) => GetStream(length).With(streamGuid);
    public PooledMemoryStream GetStream(int length, bool contiguous, Guid streamGuid) => GetStream(length).With(streamGuid);
    public PooledMemoryStream GetStream(ArraySegment<byte> segment, Guid streamGuid) => GetStream(segment.AsSpan()).With(streamGuid);
}
