using Google.Protobuf;

namespace Zelkor.Proto.Data;

/// <summary>Keeps the token out of the diagnostic text, also where the record is nested in another message.</summary>
public sealed partial class ProtoCredentials : ICustomDiagnosticMessage
{
    string ICustomDiagnosticMessage.ToDiagnosticString() => JsonFormatter.Default.Format(new ProtoCredentials(this) { Token = "" });
}
