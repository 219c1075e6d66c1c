namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>
/// Marks the assembly that contains the game's messages, like <c>Cinderlot.Lib.AssemblyProvider</c>, but in the namespace of the messages.
/// </summary>
public class AssemblyProvider;
