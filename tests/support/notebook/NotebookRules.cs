using System.Collections.Concurrent;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Factories;
using Zelkor.ZelkorLib.Data.Storage;
using Zelkor.ZelkorLib.Logging;

namespace Cinderlot.Tests.Support;

/// <summary>The smallest game that a host can run: each player keeps one text.</summary>
public sealed class NotebookRules : IBackendServerFactory
{
    /// <summary>The one table that the game cannot do without.</summary>
    public const string Table = "PromoCodesKeys.csv";

    /// <summary>The latest session of each player.</summary>
    public ConcurrentDictionary<long, NotebookSession> Sessions { get; } = new();

    public Task Init(IStorage storage, IUserLogger logger) => storage.GetFile(Table).ReadStringAsync();

    public Task<BackendSessionServer> CreateSession(SessionCreationContextServer sessionContext) =>
        Task.FromResult<BackendSessionServer>(Sessions[sessionContext.PlayerId] = new NotebookSession(sessionContext));
}
