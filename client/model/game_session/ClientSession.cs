using Brassfold.Cinderlot.Lib;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Attributes;

[assembly: ResolveMessagesFromAssemblies(typeof(AssemblyProvider))]

namespace Brassfold.Cinderlot.Model.Client;

/// <summary>The game's requests for a player who is logged in. Each feature declares its own requests beside their handlers.</summary>
public partial interface IClientSession : Common.IClientSession
{
    bool DataWasDeleted { get; }
    bool NewPlayer { get; }
    bool IsPlayerLoaded { get; }
}

/// <summary>The client's side of the game protocol: sends requests and applies the responses. Each login creates a new session.</summary>
public sealed partial class ClientSession(SessionCreationContext context, ResponseHandlerModel models)
    : Common.ClientSession(context), IClientSession
{
    public bool DataWasDeleted { get; private set; }

    public bool NewPlayer { get; private set; }

    /// <summary>Whether the player's data have been loaded and the connection is still open. False during a logout.</summary>
    public bool IsPlayerLoaded { get => field && !Closed && !IsLoggingOut; private set; }

    /// <summary>How far the local clock is ahead of the server's, in ticks, as measured at login.</summary>
    private long DifferenceBetweenClientAndServerTime { get; set; }

    private ResponseHandlerModel Models => models;

    /// <summary>Converts a time of the server to local time. The value 0 means "no time" and stays 0.</summary>
    public long ConvertToLocalTime(long ticks) =>
        ticks == 0 ? 0 : Math.Clamp(ticks + DifferenceBetweenClientAndServerTime, 0, DateTime.MaxValue.Ticks);
}
