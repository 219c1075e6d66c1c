using Google.Protobuf;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Removes the access token from <see cref="ToString"/>, so that log lines never contain it.</summary>
public sealed partial class BindServiceRequest : ICustomDiagnosticMessage
{
    string ICustomDiagnosticMessage.ToDiagnosticString() =>
        JsonFormatter.Default.Format(new BindServiceRequest(this) { UserAccessToken = "" });
}
