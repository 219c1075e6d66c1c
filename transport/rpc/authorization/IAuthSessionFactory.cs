namespace Tarnel.Rpc.Authorization;

/// <summary>Creates the session that authenticates a new client of a server.</summary>
public interface IAuthSessionFactory
{
    AuthSessionBase CreateSession(AuthSessionContext context);
}
