namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Identifies the assembly with the game's messages by a type in their own namespace.</summary>
public class AssemblyProvider;
