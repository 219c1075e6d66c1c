using Google.Protobuf;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Keeps the access token out of <see cref="ToString"/>, and so out of any log line that prints the request.</summary>
public sealed partial class BindServiceRequest : ICustomDiagnosticMessage
{
    string ICustomDiagnosticMessage.ToDiagnosticString() =>
        JsonFormatter.Default.Format(new BindServiceRequest(this) { UserAccessToken = "" });
}
