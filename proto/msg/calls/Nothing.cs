namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Used as the type of the parameter or result if a remote method has none.</summary>
public abstract class Nothing;
