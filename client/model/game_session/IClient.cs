namespace Brassfold.Cinderlot.Model.Client;

public interface IClientInfo
{
    /// <summary>Whether a player is logged in over the current connection.</summary>
    bool IsSessionExist { get; }
}

/// <summary>The game's connection to the server. The models send their requests through its session.</summary>
public interface IClient : Common.IClient, IClientInfo
{
    /// <summary>
    /// The current session. After the connection has ended, the last session stays until the next login, and its calls fail. The models
    /// therefore need not check for null, except before the first login.
    /// </summary>
    IClientSession Session { get; }
}
