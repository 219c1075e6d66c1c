namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>
/// Marks the assembly that contains the game's messages. Unlike the other class with this name, it is in the namespace of the messages.
/// </summary>
public class AssemblyProvider;
