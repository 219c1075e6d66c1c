using System.Security.Cryptography;

namespace Tarnel.Networking.Cryptography;

/// <summary>Reuses the transforms of a cipher, because creating one takes longer than encrypting a short message.</summary>
internal sealed class TransformPool(Func<ICryptoTransform> create) : IDisposable
{
    private ICryptoTransform? idle;
    private volatile bool disposed;

    /// <summary>Returns a transform for a new message. Disposing it makes it available for the next one.</summary>
    public ICryptoTransform Rent() => new RentedTransform(this, Interlocked.Exchange(ref idle, null) ?? create());

    public void Dispose()
    {
        disposed = true;
        Interlocked.Exchange(ref idle, null)?.Dispose();
    }

    private void Return(ICryptoTransform transform)
    {
        Interlocked.Exchange(ref idle, transform)?.Dispose();
        if (disposed) Dispose();
    }

    private sealed class RentedTransform(TransformPool pool, ICryptoTransform transform) : ICryptoTransform
    {
        private bool isAtStart = true;
        private bool isReturned;

        public int InputBlockSize => transform.InputBlockSize;
        public int OutputBlockSize => transform.OutputBlockSize;
        public bool CanTransformMultipleBlocks => transform.CanTransformMultipleBlocks;
        public bool CanReuseTransform => transform.CanReuseTransform;

        public int TransformBlock(byte[] inputBuffer, int inputOffset, int inputCount, byte[] outputBuffer, int outputOffset)
        {
            isAtStart = false;
            return transform.TransformBlock(inputBuffer, inputOffset, inputCount, outputBuffer, outputOffset);
        }

        public byte[] TransformFinalBlock(byte[] inputBuffer, int inputOffset, int inputCount)
        {
            isAtStart = false;
            byte[] last = transform.TransformFinalBlock(inputBuffer, inputOffset, inputCount);
            isAtStart = transform.CanReuseTransform;
            return last;
        }

        // A transform that failed in the middle of a message is not reused, because its state would corrupt the next message.
        public void Dispose()
        {
            if (Interlocked.Exchange(ref isReturned, true)) return;

            if (isAtStart) pool.Return(transform);
            else transform.Dispose();
        }
    }
}
