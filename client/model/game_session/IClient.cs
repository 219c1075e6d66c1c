namespace Brassfold.Cinderlot.Model.Client;

public interface IClientInfo
{
    /// <summary>Whether a player is logged in on the connection as it stands.</summary>
    bool IsSessionExist { get; }
}

/// <summary>The game's connection, through which the models reach the session.</summary>
public interface IClient : Common.IClient, IClientInfo
{
    /// <summary>
    /// Null only before the first login. A connection ends on another thread at any moment, so the last session stays until
    /// the next replaces it; its calls then fail like any that the loss has cut short.
    /// </summary>
    IClientSession Session { get; }
}
