namespace Brassfold.Common.Model.Connection;

/// <summary>A failure of connecting or logging in, with the keys of the texts that the player is shown.</summary>
public abstract class MessageException(string message, string tittleKey, string? messageKey, Exception? cause = null) : Exception(message)
{
    public string TittleKey => tittleKey;

    /// <summary>Without one, <see cref="InnerMessage"/> is shown.</summary>
    public virtual string? MessageKey => messageKey;

    public string InnerMessage => cause?.Message ?? Message;

    /// <summary>Not the inner exception, since the message holds its full text already.</summary>
    public Exception? Cause => cause;
}
