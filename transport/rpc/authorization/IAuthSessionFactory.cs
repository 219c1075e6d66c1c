namespace Tarnel.Rpc.Authorization;

/// <summary>Makes the session that checks each new client of a server.</summary>
public interface IAuthSessionFactory
{
    AuthSessionBase CreateSession(AuthSessionContext context);
}
