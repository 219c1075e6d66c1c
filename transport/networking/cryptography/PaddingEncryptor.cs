using System.Security.Cryptography;

namespace Tarnel.Networking.Cryptography;

/// <summary>Pads each message with random bytes and the length of the padding, as defined by ISO 10126.</summary>
/// <remarks>
/// The built-in padding of .NET requests secure random bytes for each message, which takes longer than encrypting a short message.
/// Receivers ignore these bytes, so they need not be secure.
/// </remarks>
internal sealed class PaddingEncryptor(ICryptoTransform blocks) : ICryptoTransform
{
    public int InputBlockSize => blocks.InputBlockSize;
    public int OutputBlockSize => blocks.OutputBlockSize;
    public bool CanTransformMultipleBlocks => blocks.CanTransformMultipleBlocks;
    public bool CanReuseTransform => blocks.CanReuseTransform;

    public int TransformBlock(byte[] inputBuffer, int inputOffset, int inputCount, byte[] outputBuffer, int outputOffset) =>
        blocks.TransformBlock(inputBuffer, inputOffset, inputCount, outputBuffer, outputOffset);

    public byte[] TransformFinalBlock(byte[] inputBuffer, int inputOffset, int inputCount)
    {
        int padding = InputBlockSize - (inputCount % InputBlockSize);
        byte[] filled = new byte[inputCount + padding];
        inputBuffer.AsSpan(inputOffset, inputCount).CopyTo(filled);
        Random.Shared.NextBytes(filled.AsSpan(inputCount));
        filled[^1] = (byte)padding;
        return blocks.TransformFinalBlock(filled, 0, filled.Length);
    }

    public void Dispose() => blocks.Dispose();
}
