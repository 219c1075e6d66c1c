using Brassfold.Cinderlot.Lib;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Attributes;

[assembly: ResolveMessagesFromAssemblies(typeof(AssemblyProvider))]

namespace Brassfold.Cinderlot.Model.Client;

/// <summary>Every request that the models can make of the server. Each feature adds its own beside its handlers.</summary>
public partial interface IClientSession : Common.IClientSession
{
    bool DataWasDeleted { get; }
    bool NewPlayer { get; }
    bool IsPlayerLoaded { get; }
}

/// <summary>The client's end of the game protocol, made anew for each login: sends requests and applies what comes back.</summary>
public sealed partial class ClientSession(SessionCreationContext context, ResponseHandlerModel models)
    : Common.ClientSession(context), IClientSession
{
    public bool DataWasDeleted { get; private set; }

    public bool NewPlayer { get; private set; }

    /// <summary>From the moment the snapshot has been applied until the connection ends.</summary>
    public bool IsPlayerLoaded { get => field && !Closed && !IsLeft; private set; }

    /// <summary>How far the local clock is ahead of the server's, in ticks, as measured at login.</summary>
    private long DifferenceBetweenClientAndServerTime { get; set; }

    private ResponseHandlerModel Models => models;

    /// <summary>A time stamp of the server as one of the local clock; 0 stays "never".</summary>
    public long ConvertToLocalTime(long ticks) =>
        ticks == 0 ? 0 : Math.Clamp(ticks + DifferenceBetweenClientAndServerTime, 0, DateTime.MaxValue.Ticks);
}
