namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>
/// Marks the assembly that contains the game's messages. Programs that import only the namespace of the messages can use this class instead
/// of <c>Cinderlot.Lib.AssemblyProvider</c>.
/// </summary>
public class AssemblyProvider;
