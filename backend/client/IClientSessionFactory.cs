using Zelkor.ZelkorLib.Backend.Sessions;

namespace Zelkor.ZelkorLib.Data.Factories;

/// <summary>Builds the game's side of a session after a login; its assembly names the messages that may travel.</summary>
public interface IClientSessionFactory
{
    Task<BackendSessionClient> CreateSession(SessionCreationContext context);
}
