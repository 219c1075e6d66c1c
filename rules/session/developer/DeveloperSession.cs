using Zelkor.ZelkorLib.Backend.Sessions;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>A session that also accepts the calls of the developer panels. Some of them change the player's saved data.</summary>
    private sealed partial class DeveloperSession(SessionCreationContextServer context, IStuff stuff, Random? random)
        : ServerSession(context, stuff, random);
}
