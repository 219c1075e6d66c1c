namespace Zelkor.ZelkorLib.Data.Realtime;

/// <summary>An open room and the address of its server.</summary>
public interface IGameRoom
{
    Guid Guid { get; }

    DateTime Created { get; }

    /// <summary>The current number of players in the room.</summary>
    int Players { get; }

    int PlayersMax { get; }

    bool IsPublic { get; }

    string HostIp4 { get; }

    int Port { get; }
}
