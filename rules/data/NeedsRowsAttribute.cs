namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Marks a table in which the game needs at least one row. If the table is empty, the build fails.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NeedsRowsAttribute : Attribute;
