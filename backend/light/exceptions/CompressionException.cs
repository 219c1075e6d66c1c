namespace Zelkor.ZelkorLib.Services.Exceptions;

/// <summary>Thrown if a stream is empty, closed or unsuitable. Damaged data causes an <see cref="InvalidDataException"/>.</summary>
public class CompressionException : Exception
{
    private const string Prefix = "Cannot perform compression: ";

    public CompressionException(string text)
        : base(Prefix + text)
    {
    }

    public CompressionException(ObjectDisposedException error)
        : base($"{Prefix}Stream has been disposed\r\n{error.Message}", error)
    {
    }

    public CompressionException(NotSupportedException error)
        : base($"{Prefix}Stream does not support Read/ReadAsync Write/WriteAsync methods\r\n{error.Message}", error)
    {
    }

    public CompressionException(InvalidOperationException error)
        : base(Prefix + error.Message, error)
    {
    }
}
