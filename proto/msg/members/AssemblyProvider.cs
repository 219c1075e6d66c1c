namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>
/// Marks the assembly that contains the game's messages, so that the RPC serializer can find and register them. The class
/// <c>Cinderlot.Lib.AssemblyProvider</c> has the same purpose, and the game uses that one.
/// </summary>
public class AssemblyProvider;
