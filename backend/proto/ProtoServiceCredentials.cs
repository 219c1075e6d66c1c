using Google.Protobuf;

namespace Zelkor.Proto.Data;

/// <summary>
/// The protocol's message with credentials of an external service. Its text for logs contains no token, even if this message is part of
/// another one.
/// </summary>
public sealed partial class ProtoServiceCredentials : ICustomDiagnosticMessage
{
    string ICustomDiagnosticMessage.ToDiagnosticString() =>
        JsonFormatter.Default.Format(new ProtoServiceCredentials(this) { Token = "" });
}
