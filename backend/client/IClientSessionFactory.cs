using Zelkor.ZelkorLib.Backend.Sessions;

namespace Zelkor.ZelkorLib.Data.Factories;

/// <summary>
/// Creates the game's client session after a login. The factory's assembly defines which of the game's messages the connection can
/// transmit.
/// </summary>
public interface IClientSessionFactory
{
    Task<BackendSessionClient> CreateSession(SessionCreationContext context);
}
