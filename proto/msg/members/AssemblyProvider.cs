namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>
/// Marks the assembly that contains the game's messages, so that the RPC serializer can find and register them. The class
/// <c>Cinderlot.Lib.AssemblyProvider</c> has the same purpose. This one is in the namespace of the messages.
/// </summary>
public class AssemblyProvider;
