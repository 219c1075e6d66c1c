namespace Brassfold.Cinderlot.Lib;

/// <summary>Identifies the assembly with the game's messages, so that the RPC serializer can register them.</summary>
public class AssemblyProvider;
