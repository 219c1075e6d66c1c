using Zelkor.ZelkorLib.Data.Backend;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>The stored record has a schema that these rules do not know yet. The client knows this error by its name.</summary>
public sealed class DataVersionMismatchException(Type type, IPlayer player)
    : Exception($"Save version mismatch. Data: {player.DataVersion} Current: {VersionProvider.GetVersion(type)}");

/// <summary>The stored record was written by newer rules. The client knows this error by its name.</summary>
public sealed class LibVersionMismatchException(string playerVersion)
    : Exception($"Lib version mismatch. Data: {playerVersion} Current: {LibVersionProvider.GetActualLibVersion()}");
