namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>
/// Identifies the assembly with the game's messages. Unlike the other class with this name, it is in the namespace of the messages.
/// </summary>
public class AssemblyProvider;
