using System.Security.Cryptography;

namespace Tarnel.Networking.Cryptography;

/// <summary>Caches one transform for the next message, because setting one up costs more than running it over a short message.</summary>
internal sealed class TransformLender(Func<ICryptoTransform> create) : IDisposable
{
    private ICryptoTransform? idle;
    private volatile bool disposed;

    /// <summary>A transform at the start of a message; disposing it gives it back.</summary>
    public ICryptoTransform Lend() => new Loan(this, Interlocked.Exchange(ref idle, null) ?? create());

    public void Dispose()
    {
        disposed = true;
        Interlocked.Exchange(ref idle, null)?.Dispose();
    }

    private void TakeBack(ICryptoTransform transform)
    {
        Interlocked.Exchange(ref idle, transform)?.Dispose();
        if (disposed) Dispose();
    }

    private sealed class Loan(TransformLender lender, ICryptoTransform transform) : ICryptoTransform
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

        // One that failed in the middle of a message would carry its state into the next.
        public void Dispose()
        {
            if (Interlocked.Exchange(ref isReturned, true)) return;

            if (isAtStart) lender.TakeBack(transform);
            else transform.Dispose();
        }
    }
}
