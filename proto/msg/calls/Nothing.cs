namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>The type of a parameter or result that a remote method does not have.</summary>
public abstract class Nothing;
