using Zelkor.ZelkorLib.Data.Backend;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Thrown if a stored record has a newer schema than these rules. Clients identify this error by its name.</summary>
public sealed class DataVersionMismatchException(Type type, IPlayer player)
    : Exception($"Save version mismatch. Data: {player.DataVersion} Current: {VersionProvider.GetVersion(type)}");

/// <summary>Thrown if a stored record was saved by newer rules. Clients identify this error by its name.</summary>
public sealed class LibVersionMismatchException(string playerVersion)
    : Exception($"Lib version mismatch. Data: {playerVersion} Current: {LibVersionProvider.GetActualLibVersion()}");
