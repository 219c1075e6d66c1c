namespace Zelkor.ZelkorLib.Backend.Sessions;

/// <summary>The client's side of a player's session. It can send calls as soon as it is created.</summary>
public class BackendSessionClient : BackendSession
{
    public BackendSessionClient(SessionCreationContext context)
        : base(context) => FinishInitialization();
}
