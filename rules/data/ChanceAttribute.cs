namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>How likely a row is drawn. 0 takes it out; a table, or a key that many rows share, needs one above it.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ChanceAttribute : Attribute;
