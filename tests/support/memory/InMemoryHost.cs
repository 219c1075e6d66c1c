using Microsoft.Extensions.Time.Testing;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Data.Factories;
using Zelkor.ZelkorLib.Logging;

namespace Cinderlot.Tests.Support;

/// <summary>A host without network and files. Tests log players in and call the methods of their server sessions by name.</summary>
/// <example>
/// <code>
/// var host = new InMemoryHost(context => new ServerSession(context, stuff));
/// InMemoryConnection game = await host.LoginAsync(host.AddPlayer());
/// await game.CallAsync(nameof(Calls.GetInitializePlayerData));
/// await game.CallAsync(nameof(Calls.UpgradeTavernLevel));
/// var result = game.Pushed&lt;TavernUpgardeLevelResponse&gt;(nameof(Pushes.UpgradeTavernLevelResult));
/// </code>
/// </example>
public sealed class InMemoryHost(Func<SessionCreationContextServer, Task<BackendSessionServer>> createSession)
{
    private readonly List<InMemoryPlayer> players = [];

    public InMemoryHost(Func<SessionCreationContextServer, BackendSessionServer> createSession)
        : this(context => Task.FromResult(createSession(context)))
    {
    }

    /// <param name="rules">Creates the sessions. This host does not call <see cref="IBackendServerFactory.Init"/>.</param>
    public InMemoryHost(IBackendServerFactory rules)
        : this(rules.CreateSession)
    {
    }

    /// <summary>The clock that all sessions use.</summary>
    public FakeTimeProvider Time { get; init; } = new(new DateTimeOffset(2026, 3, 2, 12, 0, 0, TimeSpan.Zero));

    /// <summary>Whether the sessions accept requests from the developer panels.</summary>
    public bool DeveloperTools { get; init; }

    /// <summary>If this is set, requests for the number of public profiles fail with this exception.</summary>
    public Exception? SearchFailure { get; set; }

    public RecordedLog Log { get; } = new();

    /// <summary>The analytics events of all sessions, in the order in which they were sent.</summary>
    public List<AnalyticsEvent> Analytics { get; } = [];

    public IReadOnlyList<InMemoryPlayer> Players => players;

    /// <summary>Adds a player. The first player has the ID 1.</summary>
    public InMemoryPlayer AddPlayer(string nickname = "Tester")
    {
        players.Add(new InMemoryPlayer(this, players.Count + 1, nickname));
        return players[^1];
    }

    /// <summary>Starts a session with the player's last saved record.</summary>
    public async Task<InMemoryConnection> LoginAsync(InMemoryPlayer player)
    {
        player.DropUnsavedChanges();
        var connection = new InMemoryConnection(Log.Manager);
        var logger = Log.Manager.GetLogger("UserSession");
        var context = new SessionCreationContextServer(
            player.Id, connection.Link, logger, new UserLogger(logger), new InMemoryDataLayer(this, player), matchmakingProvider: null)
        {
            Time = Time,
            DeveloperTools = DeveloperTools,
        };

        connection.Install(await createSession(context));
        return connection;
    }
}
