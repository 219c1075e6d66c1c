using Zelkor.ZelkorLib.Backend.Sessions;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>A session that also answers the developers' panels, which change the game of whoever plays in it.</summary>
    private sealed partial class DeveloperSession(SessionCreationContextServer context, IStuff stuff, Random? random)
        : ServerSession(context, stuff, random);
}
