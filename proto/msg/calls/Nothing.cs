namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>The type of a missing parameter or result of a remote method.</summary>
public abstract class Nothing;
