namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Used for remote methods without a parameter or without a result.</summary>
public abstract class Nothing;
