using System.Text;
using Tarnel.Rpc.Serialization;
using Tarnel.Util;

namespace Tarnel.Rpc.Payload;

/// <summary>The error of a remote call. It can be transmitted to the other side.</summary>
public class RemotingException : Exception
{
    private readonly string? remoteStackTrace;

    public RemotingException(string message, StatusCodeEnum statusCode)
        : base(message ?? throw new ArgumentNullException(nameof(message))) => StatusCode = statusCode;

    /// <summary>Creates a remote error for another exception.</summary>
    public RemotingException(Exception exception) : base(exception.Message, exception)
    {
        remoteStackTrace = exception.StackTrace;
        InnerExceptionType = exception.GetType().FullName ?? "";
    }

    private RemotingException(string message, string stackTrace, string remoteType, StatusCodeEnum statusCode) : this(message, statusCode)
    {
        remoteStackTrace = stackTrace;
        InnerExceptionType = remoteType;
    }

    /// <summary>The reason why a remote call failed.</summary>
    public enum StatusCodeEnum : byte
    {
        Internal = 0,
        AccessDenied = 1,
        MethodSignatureMismatch = 2,
        QueueExceeded = 3,
        ConnectionIssues = 4,
        Timeout = 5,
        UserDefined = 6,
    }

    public StatusCodeEnum StatusCode { get; }

    /// <summary>The full type name of the original exception on the side where it occurred. Empty if there is none.</summary>
    public string InnerExceptionType { get; } = "";

    public override string? StackTrace => string.IsNullOrEmpty(remoteStackTrace) ? base.StackTrace : remoteStackTrace;

    public override string ToString()
    {
        var text = new StringBuilder($"{GetType().Name}({StatusCode})");
        if (InnerExceptionType is not ("" or nameof(RemotingException))) text.Append(" from ").Append(InnerExceptionType);
        if (Message != "") text.Append(": ").Append(Message);
        if (StackTrace is { Length: > 0 } trace) text.AppendLine().Append(trace);
        return text.ToString();
    }

    /// <summary>Returns the innermost cause of an error. Exceptions other than <see cref="RemotingException"/> are wrapped.</summary>
    internal static RemotingException From(Exception error)
    {
        Exception cause = error.GetInnermostException();
        return cause as RemotingException ?? new RemotingException(cause);
    }

    internal static RemotingException ReadFrom(IRpcMessage message) =>
        new(message.ReadString(), message.ReadString(), message.ReadString(), (StatusCodeEnum)message.ReadByte());

    internal RemotingException WithoutStackTrace() => new(Message, "", InnerExceptionType, StatusCode);

    internal void WriteTo(IRpcMessage message)
    {
        message.Write(Message);
        message.Write(StackTrace ?? "");
        message.Write(InnerExceptionType);
        message.Write((byte)StatusCode);
    }
}
