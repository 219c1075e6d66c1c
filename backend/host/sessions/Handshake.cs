using Cinderlot.Host.Accounts;
using Tarnel.Rpc.Authorization;
using Tarnel.Rpc.Payload;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Cinderlot.Host.Sessions;

/// <summary>Accepts a connection if the client uses this protocol version and sends the ID and token of the project.</summary>
internal sealed class Handshake(AuthSessionContext context, Project project) : AuthSessionServer(context)
{
    private static readonly TimeSpan TimeToReadRefusal = TimeSpan.FromSeconds(1);

    protected override bool Expects(Type messageClass) => messageClass == typeof(ProtoHandshakeRequest);

    protected override object Auth(object? arg) => arg switch
    {
        not ProtoHandshakeRequest => throw Refuse("A handshake was expected"),
        ProtoHandshakeRequest { ProtocolVersion: not Constants.PROTOCOL_VERSION and var version } =>
            throw Refuse($"The client uses protocol version {version}, the server uses {Constants.PROTOCOL_VERSION}"),
        ProtoHandshakeRequest request when !project.Accepts(Credentials.FromProto(request.ProjectCredentials)) =>
            throw Refuse("Wrong project credentials"),
        _ => new ProtoHandshakeResponse { ServerConnectionId = Id },
    };

    private RemotingException Refuse(string reason)
    {
        Task.Delay(TimeToReadRefusal).ContinueWith(_ => CloseConnection(), TaskScheduler.Default);
        return new RemotingException(reason, RemotingException.StatusCodeEnum.AccessDenied);
    }

    internal sealed class Factory(Project project) : IAuthSessionFactory
    {
        public AuthSessionBase CreateSession(AuthSessionContext context) => new Handshake(context, project);
    }
}
