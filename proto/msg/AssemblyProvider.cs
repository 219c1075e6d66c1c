namespace Brassfold.Cinderlot.Lib;

/// <summary>Marks the assembly that contains the game's messages, so that the RPC serializer can find and register them.</summary>
public class AssemblyProvider;
