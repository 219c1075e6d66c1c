using System.Buffers;
using Tarnel.Util.Pooling;

namespace Tarnel.Tests;

/// <summary>Counts the arrays that were rented and not returned.</summary>
internal sealed class CountingMemory : IMemoryManager
{
    private int rentedArrays;

    public int RentedArrays => Volatile.Read(ref rentedArrays);
    public int DefaultBufferSize => 1024;

    public byte[] RentArray(int minimumLength)
    {
        Interlocked.Increment(ref rentedArrays);
        return ArrayPool<byte>.Shared.Rent(minimumLength);
    }

    public void ReturnArray(byte[] array, bool clearArray = false)
    {
        Interlocked.Decrement(ref rentedArrays);
        ArrayPool<byte>.Shared.Return(array, clearArray);
    }
}
