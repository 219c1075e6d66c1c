namespace Brassfold.Cinderlot.Lib;

/// <summary>Names the assembly of the game's messages, so that the RPC serializer can be told to register them.</summary>
public class AssemblyProvider;
