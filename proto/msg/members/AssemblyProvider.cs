namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Names the assembly of the game's messages from within their own namespace.</summary>
public class AssemblyProvider;
