namespace Zelkor.ZelkorLib.Data.Realtime;

/// <summary>An open room and the server that has it.</summary>
public interface IGameRoom
{
    Guid Guid { get; }

    DateTime Created { get; }

    /// <summary>How many are in the room now.</summary>
    int Players { get; }

    int PlayersMax { get; }

    bool IsPublic { get; }

    string HostIp4 { get; }

    int Port { get; }
}
