using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Logging;

namespace Brassfold.Cinderlot.Lib;

/// <summary>The authority over one connected player. Every feature adds its remote methods in a file of its own.</summary>
/// <remarks>The host runs the calls of a session one after another, so nothing here locks.</remarks>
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

    // Null until the start-up has built a whole player. A client that calls anything else first gets an error.
    private Player modelPlayer = null!;
    private Wallet wallet = null!;
    private bool pushesMuted;

    /// <param name="random">The source of all that the session rolls; a test passes a seeded one.</param>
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

        // Not seeded from the clock: players who log in within the same millisecond would roll alike.
        this.random = random ?? new Random(System.Random.Shared.Next());
        reforgePriceHolder.Init(stuff);
        ingameEvents.IngameEvent += Shop_OnIngameEvent;
        ingameEvents.IngameEvent += OnDrawingUnlockedIngameEvent;
    }

    /// <summary>The player as the rules see him.</summary>
    internal Player ModelPlayer => modelPlayer;

    /// <summary>The session that the host wants: with the developers' tools, or without a trace of them.</summary>
    public static ServerSession Create(SessionCreationContextServer context, IStuff stuff, Random? random = null) =>
        context.DeveloperTools ? new DeveloperSession(context, stuff, random) : new ServerSession(context, stuff, random);

    /// <summary>Pushes a message to the client. It never throws: a rule that has begun must end, also when the line is cut.</summary>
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
