using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Logging;

namespace Brassfold.Cinderlot.Lib;

/// <summary>Executes the calls of one connected player. Each feature has its own file with its remote methods.</summary>
/// <remarks>The host runs the calls of a session one after another, so this class needs no locks.</remarks>
public partial class ServerSession : BackendSessionServer
{
    private readonly IPlayer player;
    private readonly IUserLogger log;
    private readonly TimeProvider clock;
    private readonly IStuff stuff;
    private readonly StuffHelper stuffHelper;
    private readonly ItemFactory itemFactory;
    private readonly Random random;
    private readonly IngameEvents ingameEvents = new();
    private readonly ReforgePriceHolder reforgePriceHolder = new();

    // Null until the client requests the snapshot, and after a failed start. Most other calls then fail.
    private Player modelPlayer = null!;
    private Wallet wallet = null!;
    private bool pushesMuted;

    /// <param name="random">The random generator of the session. Tests pass one with a fixed seed.</param>
    public ServerSession(SessionCreationContextServer sessionContext, IStuff stuff, Random? random = null)
        : base(sessionContext)
    {
        ArgumentNullException.ThrowIfNull(stuff);
        player = sessionContext.DataLayer.Player;
        log = sessionContext.UserLogger;
        clock = sessionContext.Time;
        this.stuff = stuff;
        stuffHelper = new StuffHelper(stuff);
        itemFactory = new ItemFactory(stuff);

        // The seed does not come from the clock. Otherwise, players who log in within the same millisecond would get the same results.
        this.random = random ?? new Random(System.Random.Shared.Next());
        reforgePriceHolder.Init(stuff);
        ingameEvents.IngameEvent += Shop_OnIngameEvent;
        ingameEvents.IngameEvent += OnDrawingUnlockedIngameEvent;
    }

    /// <summary>The data of the connected player.</summary>
    internal Player ModelPlayer => modelPlayer;

    /// <summary>Creates a session with or without developer tools, as the host requests.</summary>
    public static ServerSession Create(SessionCreationContextServer context, IStuff stuff, Random? random = null) =>
        context.DeveloperTools ? new DeveloperSession(context, stuff, random) : new ServerSession(context, stuff, random);

    /// <summary>
    /// Pushes a message to the client. Never throws an exception, because the code that calls this method must finish even if the
    /// connection is lost.
    /// </summary>
    internal void Send<T>(Push<T> push, T message)
    {
        if (pushesMuted || Closed) return;

        try
        {
            Send(push.Name, message).ContinueWith(sent => LogLost(sent.Exception!), TaskContinuationOptions.OnlyOnFaulted);
        }
        catch (Exception error)
        {
            LogLost(error);
        }

        void LogLost(Exception error) => log.Warn($"The push {push} was lost: {error.Message}");
    }
}
