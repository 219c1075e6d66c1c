namespace Zelkor.ZelkorLib.Backend.Sessions;

/// <summary>The client's side of a user session, which may call as soon as it exists.</summary>
public class BackendSessionClient : BackendSession
{
    public BackendSessionClient(SessionCreationContext context)
        : base(context) => FinishInitialization();
}
