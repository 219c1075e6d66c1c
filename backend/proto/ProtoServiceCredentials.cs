using Google.Protobuf;

namespace Zelkor.Proto.Data;

/// <summary>Removes the token from the diagnostic text, also if this message is part of another one.</summary>
public sealed partial class ProtoServiceCredentials : ICustomDiagnosticMessage
{
    string ICustomDiagnosticMessage.ToDiagnosticString() =>
        JsonFormatter.Default.Format(new ProtoServiceCredentials(this) { Token = "" });
}
