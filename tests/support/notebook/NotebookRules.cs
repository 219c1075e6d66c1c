using System.Collections.Concurrent;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Factories;
using Zelkor.ZelkorLib.Data.Storage;
using Zelkor.ZelkorLib.Logging;

namespace Cinderlot.Tests.Support;

/// <summary>A minimal game for tests of the host. It stores one text for each player.</summary>
public sealed class NotebookRules : IBackendServerFactory
{
    /// <summary>The name of the only game file that these rules read.</summary>
    public const string Table = "PromoCodesKeys.csv";

    /// <summary>The last session of each player, by player ID.</summary>
    public ConcurrentDictionary<long, NotebookSession> Sessions { get; } = new();

    public Task Init(IStorage storage, IUserLogger logger) => storage.GetFile(Table).ReadStringAsync();

    public Task<BackendSessionServer> CreateSession(SessionCreationContextServer sessionContext) =>
        Task.FromResult<BackendSessionServer>(Sessions[sessionContext.PlayerId] = new NotebookSession(sessionContext));
}
