namespace Brassfold.Common.Model.Connection;

/// <summary>
/// The base class of errors while connecting, logging in or calling the server. Contains the keys of the texts that the player sees.
/// </summary>
public abstract class MessageException(string message, string tittleKey, string? messageKey, Exception? cause = null) : Exception(message)
{
    public string TittleKey => tittleKey;

    /// <summary>
    /// The key of the text that the player sees. If null, the screen for a lost connection usually shows <see cref="InnerMessage"/>.
    /// </summary>
    public virtual string? MessageKey => messageKey;

    public string InnerMessage => cause?.Message ?? Message;

    /// <summary>The original exception. It is not set as the inner exception, because the message already contains its full text.</summary>
    public Exception? Cause => cause;
}
