namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Marks a table in which the game needs at least one row. A host starts with an empty table, but the build fails.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NeedsRowsAttribute : Attribute;
