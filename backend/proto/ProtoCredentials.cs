using Google.Protobuf;

namespace Zelkor.Proto.Data;

/// <summary>
/// The protocol's message with credentials. Its text for logs contains no token, even if this message is part of another one.
/// </summary>
public sealed partial class ProtoCredentials : ICustomDiagnosticMessage
{
    string ICustomDiagnosticMessage.ToDiagnosticString() => JsonFormatter.Default.Format(new ProtoCredentials(this) { Token = "" });
}
