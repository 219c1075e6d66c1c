namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The game needs at least one row in this table. A host starts with an empty table, but the build fails.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NeedsRowsAttribute : Attribute;
