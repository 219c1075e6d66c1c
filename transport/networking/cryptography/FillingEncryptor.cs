using System.Security.Cryptography;

namespace Tarnel.Networking.Cryptography;

/// <summary>Fills the last block of a message with random bytes and their count, as ISO 10126 says.</summary>
/// <remarks>
/// The platform can do that too, but asks the system for the filler of each message, which takes ten times as long as
/// encrypting it. Nobody relies on what the filler is.
/// </remarks>
internal sealed class FillingEncryptor(ICryptoTransform blocks) : ICryptoTransform
{
    public int InputBlockSize => blocks.InputBlockSize;
    public int OutputBlockSize => blocks.OutputBlockSize;
    public bool CanTransformMultipleBlocks => blocks.CanTransformMultipleBlocks;
    public bool CanReuseTransform => blocks.CanReuseTransform;

    public int TransformBlock(byte[] inputBuffer, int inputOffset, int inputCount, byte[] outputBuffer, int outputOffset) =>
        blocks.TransformBlock(inputBuffer, inputOffset, inputCount, outputBuffer, outputOffset);

    public byte[] TransformFinalBlock(byte[] inputBuffer, int inputOffset, int inputCount)
    {
        int filler = InputBlockSize - (inputCount % InputBlockSize);
        byte[] filled = new byte[inputCount + filler];
        inputBuffer.AsSpan(inputOffset, inputCount).CopyTo(filled);
        Random.Shared.NextBytes(filled.AsSpan(inputCount));
        filled[^1] = (byte)filler;
        return blocks.TransformFinalBlock(filled, 0, filled.Length);
    }

    public void Dispose() => blocks.Dispose();
}
