using Brassfold.Common.Model.Settings;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Factories;

namespace Brassfold.Cinderlot.Model.Client;

/// <summary>
/// The game's connection to the server. Starts its polling thread as soon as it is created, because it cannot connect without it.
/// </summary>
public sealed class Client : Common.Client, IClient
{
    public Client(IClientSessionFactory factory, ClientSettings settings, TimeProvider clock) : base(factory, settings, clock) => Start();

    public new IClientSession Session => field = GetSession<ClientSession>() ?? field!;

    public bool IsSessionExist => base.Session is not null;
}

/// <summary>Creates the game's session for each login.</summary>
public sealed class ClientSessionFactory(ResponseHandlerModel models) : IClientSessionFactory
{
    public Task<BackendSessionClient> CreateSession(SessionCreationContext context) =>
        Task.FromResult<BackendSessionClient>(new ClientSession(context, models));
}
